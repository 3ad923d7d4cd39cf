namespace Tarnwick;

/// <summary>The way to those who help players.</summary>
public sealed class Help
{
    private Action? _onShowHelp;
    private Action? _onShowContact;
    private Action<string, string>? _onSetCustomMetaData;

    private static Help Here => GameLoop.Current.The<Help>();

    /// <summary>Whoever has the answers. Players don't leave the game for them.</summary>
    public static Action? OnShowHelp { set => Here._onShowHelp = value; }

    /// <summary>Whoever lets players write to the makers.</summary>
    public static Action? OnShowContact { set => Here._onShowContact = value; }

    /// <summary>Whoever tells the makers what they need to know then.</summary>
    public static Action<string, string>? OnSetCustomMetaData { set => Here._onSetCustomMetaData = value; }

    public static void ShowHelp() => Here._onShowHelp?.Invoke();

    public static void ShowContact() => Here._onShowContact?.Invoke();

    public static void SetCustomMetaData(string metaKey, string metaValue) => Here._onSetCustomMetaData?.Invoke(metaKey, metaValue);
}
