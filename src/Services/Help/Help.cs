namespace Tarnwick;

/// <summary>Opens help and contact, if such services are installed.</summary>
public sealed class Help
{
    private Action? _onShowHelp;
    private Action? _onShowContact;
    private Action<string, string>? _onSetCustomMetaData;

    private static Help Here => GameLoop.Current.GetSingleton<Help>();

    /// <summary>Callback that shows the help pages inside the game.</summary>
    public static Action? OnShowHelp { set => Here._onShowHelp = value; }

    /// <summary>Callback that lets players write to the makers.</summary>
    public static Action? OnShowContact { set => Here._onShowContact = value; }

    /// <summary>Callback that stores details for the makers, to be attached to messages.</summary>
    public static Action<string, string>? OnSetCustomMetaData { set => Here._onSetCustomMetaData = value; }

    public static void ShowHelp() => Here._onShowHelp?.Invoke();

    public static void ShowContact() => Here._onShowContact?.Invoke();

    public static void SetCustomMetaData(string metaKey, string metaValue) => Here._onSetCustomMetaData?.Invoke(metaKey, metaValue);
}
