namespace Custom;

/// <summary>Shows the progress in events after a won level. Closes by itself or with a click.</summary>
public sealed class QuestClearRibbonPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(QuestClearRibbonPopup), () => new QuestClearRibbonPopup());

    private WinNote? _note;

    public static bool CanShowRibbon() => WinNote.EventsWithProgress.Any();

    /// <summary>Does nothing if the level has brought no progress.</summary>
    public static Task ShowNews() => CanShowRibbon() ? Kind.Show() : Task.CompletedTask;

    protected override void OnOpen()
    {
        _note = new();
        Body.Add(_note);
        Body.Add(CreateClickToClose());
    }

    protected override void OnOpened() => _note!.Play(() => Close()).Forget();
}
