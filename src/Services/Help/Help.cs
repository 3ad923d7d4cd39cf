namespace Tarnwick;

/// <summary>Opens help and contact, if such services are installed.</summary>
public sealed class Help
{
    private Action? _onShowHelp;
    private Action? _onShowContact;
    private Action<string, string>? _onSetCustomMetaData;

    private static Help Current => GameLoop.Current.GetSingleton<Help>();

    /// <summary>Callback that shows the help pages inside the game.</summary>
    public static Action? OnShowHelp { set => Current._onShowHelp = value; }

    /// <summary>Callback that lets players write to the makers.</summary>
    public static Action? OnShowContact { set => Current._onShowContact = value; }

    /// <summary>Callback that stores details for the makers, to be attached to messages.</summary>
    public static Action<string, string>? OnSetCustomMetaData { set => Current._onSetCustomMetaData = value; }

    public static void ShowHelp() => Current._onShowHelp?.Invoke();

    public static void ShowContact() => Current._onShowContact?.Invoke();

    public static void SetCustomMetaData(string metaKey, string metaValue) => Current._onSetCustomMetaData?.Invoke(metaKey, metaValue);
}
