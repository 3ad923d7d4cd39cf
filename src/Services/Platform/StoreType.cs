namespace VovUzorudid.Core;

/// <summary>Store or platform for which an edition is built.</summary>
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
