namespace VelModule.Localization;

/// <summary>Thrown if the localization manager is set when there is one already.</summary>
public sealed class LocalizationHelperInitializedException() : Exception("ILocalizationManager already initialized");
