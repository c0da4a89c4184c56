/** The font files, under the names by which the typography table calls them. */
export const fontFiles = {
  'Rubik-Regular': require('@expo-google-fonts/rubik/400Regular/Rubik_400Regular.ttf'),
  'Rubik-Medium': require('@expo-google-fonts/rubik/500Medium/Rubik_500Medium.ttf'),
  'Rubik-Bold': require('@expo-google-fonts/rubik/700Bold/Rubik_700Bold.ttf'),
  'Rubik-Light': require('@expo-google-fonts/rubik/300Light/Rubik_300Light.ttf'),
  'Rubik-Semibold': require('@expo-google-fonts/rubik/600SemiBold/Rubik_600SemiBold.ttf'),
  'Rubik-Italic': require('@expo-google-fonts/rubik/400Regular_Italic/Rubik_400Regular_Italic.ttf'),
  MaterialCommunityIcons: require('@/assets/fonts/icons.ttf'),
};
