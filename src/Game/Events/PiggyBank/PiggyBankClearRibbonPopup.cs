namespace Custom;

/// <summary>Shows the coins of a won level dropping into the piggy bank, and the progress in events. Closes by itself or with a click.</summary>
public sealed class PiggyBankClearRibbonPopup : BasePopupHandler<PiggyBankGain>
{
    public static readonly PopupKind<PiggyBankGain, object> Kind = new(nameof(PiggyBankClearRibbonPopup), () => new PiggyBankClearRibbonPopup());

    private WinNote? _note;

    protected override void OnOpen(PiggyBankGain gain)
    {
        _note = new(gain);
        Body.Add(_note);
        Body.Add(CreateClickToClose());
    }

    protected override void OnOpened() => _note!.Play(() => Close()).Forget();
}
