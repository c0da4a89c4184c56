module.exports = (api) => {
  const isTest = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Unit tests load on the spot what the application loads when it is first needed.
    plugins: isTest ? ['@babel/plugin-transform-dynamic-import'] : [],
  };
};
