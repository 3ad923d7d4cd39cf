namespace VovUzorudid.Core;

/// <summary>Where an edition of the game is published.</summary>
public enum StoreType
{
    None,
    AppleStore,
    GoogleStore,
    AmazonStore,
    MacAppStore,
    WindowsStore,
    WindowsStandAlone,
    LinuxStandAlone,
}
