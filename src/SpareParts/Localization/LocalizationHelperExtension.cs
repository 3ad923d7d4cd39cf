namespace VelModule.Localization;

public static class LocalizationHelperExtension
{
    extension(LocalizationHelper)
    {
        /// <summary>Lets another one speak, before anybody has asked for a text.</summary>
        public static void SetManager(BaseLocalizationManager manager) =>
            LocalizationHelper.Here.Speaker = LocalizationHelper.Here.Speaker is null ? manager : throw new LocalizationHelperInitializedException();
    }
}
