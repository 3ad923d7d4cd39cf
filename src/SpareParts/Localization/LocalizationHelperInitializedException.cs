namespace VelModule.Localization;

/// <summary>Somebody speaks already, and can't be changed for another in the middle of a sentence.</summary>
public sealed class LocalizationHelperInitializedException() : Exception("ILocalizationManager already initialized");
