namespace VelModule.Localization;

public static class LocalizationHelperExtension
{
    extension(LocalizationHelper)
    {
        /// <summary>Sets the source of all texts. Must be called before the first text is read.</summary>
        public static void SetManager(BaseLocalizationManager manager)
        {
            if (LocalizationHelper.Current.LoadedManager is not null) throw new LocalizationHelperInitializedException();
            LocalizationHelper.Current.LoadedManager = manager;
        }
    }
}
