namespace Custom;

/// <summary>Shows how far a won level has brought the player in events, and goes by itself or with a click.</summary>
public sealed class QuestClearRibbonPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(QuestClearRibbonPopup), () => new QuestClearRibbonPopup());

    private WinNote? _note;

    public static bool CanShowRibbon() => WinNote.Advanced.Any();

    /// <summary>Where there is something to tell.</summary>
    public static Task ShowNews() => CanShowRibbon() ? Kind.Show() : Task.CompletedTask;

    protected override void OnOpen()
    {
        _note = new();
        Body.Add(_note);
        Body.Add(AnyClick());
    }

    protected override void OnOpened() => _note!.Tell(() => Close()).Forget();
}
