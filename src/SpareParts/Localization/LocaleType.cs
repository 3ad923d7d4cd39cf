namespace Coppermere.Localization;

/// <summary>Languages of the old text tables.</summary>
public enum LocaleType { EN, SE, DK, NO, DE }
