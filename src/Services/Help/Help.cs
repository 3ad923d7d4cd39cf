namespace Tarnwick;

/// <summary>Opens the help pages or a message to the game's makers, if the game has set the callbacks for them.</summary>
public sealed class Help
{
    private Action? _onShowHelp;
    private Action? _onShowContact;
    private Action<string, string>? _onSetCustomMetaData;

    private static Help Current => GameLoop.Current.GetSingleton<Help>();

    /// <summary>Callback that shows the help pages inside the game.</summary>
    public static Action? OnShowHelp { set => Current._onShowHelp = value; }

    /// <summary>Callback that lets players write to the game's makers.</summary>
    public static Action? OnShowContact { set => Current._onShowContact = value; }

    /// <summary>Callback that stores a detail, such as the player's level, to be attached to messages to the game's makers.</summary>
    public static Action<string, string>? OnSetCustomMetaData { set => Current._onSetCustomMetaData = value; }

    public static void ShowHelp() => Current._onShowHelp?.Invoke();

    public static void ShowContact() => Current._onShowContact?.Invoke();

    public static void SetCustomMetaData(string metaKey, string metaValue) => Current._onSetCustomMetaData?.Invoke(metaKey, metaValue);
}
