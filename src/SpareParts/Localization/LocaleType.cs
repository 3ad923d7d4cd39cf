namespace Coppermere.Localization;

/// <summary>The languages of the older tables.</summary>
public enum LocaleType { EN, SE, DK, NO, DE }
