namespace Custom;

/// <summary>Rewards leap out of a chest, and fly to where they are kept when the player has seen enough.</summary>
public sealed class RewardPopup : BasePopupHandler
{
    public static readonly PopupKind<Param, object> Kind = new(nameof(RewardPopup), () => new RewardPopup());

    private readonly Image _curtain = Image.Of(Color.Black.WithAlpha(0));
    private readonly Label _title = new("", 68, GameText.OnBoard);
    private readonly Opacity _words = new(0);
    private readonly RewardChest _chest = new();
    private Motion? _show;
    private bool _isClaimed;

    private RewardPopup() : base(null)
    {
        Body.Add(new Thing("Curtain", Box.Fill(), _curtain, new Button(OnClickClaim)));
        Body.Add(_chest);
        Body.Add(new Thing("Words", Box.Fill(), _words)
        {
            new Thing("Title", Box.Top(700, 90, y: 105), _title),
            new Thing("Hint", Box.Bottom(600, 50, y: 190), new Label("Tap to continue", 38, GameText.OnBoard)),
        });
    }

    /// <summary>Hands rewards over, and then shows them. Ends when the player has closed the popup.</summary>
    /// <param name="rewards">One to eight.</param>
    /// <param name="zone">Where they come from, for the log.</param>
    /// <param name="title">Above them.</param>
    public static Task Give(IReadOnlyList<RewardInfo> rewards, string zone, string title = "Your reward!")
    {
        RewardManager.GiveRewards(rewards, zone);
        return Kind.Show(new(rewards, title));
    }

    protected override void HandleEscapeKey() => OnClickClaim();

    protected override void OnWillEnter(object? param)
    {
        if (param is not Param shown) return;
        _title.Text = shown.Title;
        _curtain.FadeTo(0.6f, 0.2f);
        _show = new Sequence().Add(_chest.Appear()).Add(_chest.Open(shown.Rewards)).Add(_words.FadeTo(1, 0.2f));
    }

    // The first touch hurries the chest, the next one goes on.
    private void OnClickClaim()
    {
        if (_show is { IsRunning: true }) _show.Complete();
        else if (!_isClaimed) Claim().Forget();
    }

    private async Task Claim()
    {
        _isClaimed = true;
        _ = _words.FadeTo(0, 0.15f);
        _chest.Vanish();
        await CurrencyOverlay.Instance.Gain(_chest.Rewards);
        await _curtain.FadeTo(0, 0.2f);
        Close();
    }

    /// <param name="Rewards">Belong to the player already.</param>
    /// <param name="Title">Above them.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, string Title);
}
