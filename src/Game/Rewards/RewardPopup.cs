namespace Custom;

/// <summary>Rewards leap out of a chest, and fly to where they are kept when the player has seen enough.</summary>
public sealed class RewardPopup : BasePopupHandler<RewardPopup.Param>
{
    public static readonly PopupKind<Param, object> Kind = new(nameof(RewardPopup), () => new RewardPopup(nameof(RewardPopup)));

    private readonly Image _curtain = Image.Of(Color.Black.WithAlpha(0));
    private readonly Label _title = new("", 68, GameText.OnBoard);
    private readonly Opacity _words = new(0);
    private readonly Label _hint = new("", 38, GameText.OnBoard);
    private readonly RewardChest _chest = new();
    private readonly Queue<Action> _nextSteps = [];
    private Sequence? _show;

    /// <param name="name">Of the popup: chests of their own have one.</param>
    public RewardPopup(string name) : base(null)
    {
        Thing.Name = name;
        Body.Add(new Thing("Curtain", Box.Everywhere(), _curtain, new Button(OnClickClaim)));
        Body.Add(_chest);
        Body.Add(new Thing("Words", Box.Fill(), _words)
        {
            new Thing("Title", Box.Top(700, 90, y: 105), _title),
            new Thing("Hint", Box.Bottom(600, 50, y: 190), _hint),
        });
    }

    /// <summary>Hands rewards over, and then shows them. Ends when the player has closed the popup.</summary>
    /// <param name="rewards">One to eight.</param>
    /// <param name="zone">Where they come from, for the log.</param>
    /// <param name="title">What stands above them.</param>
    public static Task Give(IReadOnlyList<RewardInfo> rewards, string zone, string title = "Your reward!")
    {
        RewardManager.GiveRewards(rewards, zone);
        return Kind.Show(new(rewards, title));
    }

    protected override (string? Coming, string? Going) Sounds => ("popup_gift", "popup");

    public override void OnEscape() => OnClickClaim();

    protected override void OnOpen(Param shown)
    {
        _title.Text = shown.Title;
        _chest.Fill(shown.Rewards);
        _curtain.FadeTo(0.9f, 0.2f); // a popup below it has a title and a button where the words stand
        _show = new Sequence().Add(_chest.Appear(shown.From));
        if (shown.IsLocked)
        {
            _show.Add(Say("Click to open"));
            _nextSteps.Enqueue(() => Open(new Sequence().Add(_words.FadeTo(0, 0.1f))));
        }
        else
        {
            Open(_show);
        }
        _nextSteps.Enqueue(() => Claim().Forget());
    }

    // A touch hurries what moves; the next one goes on.
    private void OnClickClaim()
    {
        if (_show is { IsRunning: true }) _show.Complete();
        else if (_nextSteps.TryDequeue(out var step)) step();
    }

    private void Open(Sequence show) => _show = show.Add(_chest.Open()).Add(Say("Click to continue"));

    private Sequence Say(string hint) => new Sequence().Call(() => _hint.Text = hint).Add(_words.FadeTo(1, 0.2f));

    private async Task Claim()
    {
        _ = _words.FadeTo(0, 0.15f);
        _chest.Vanish();
        await CurrencyOverlay.Instance.Gain(_chest.Rewards);
        await _curtain.FadeTo(0, 0.2f);
        Close();
    }

    /// <param name="Rewards">Belong to the player already.</param>
    /// <param name="Title">What stands above them.</param>
    /// <param name="IsLocked">The player opens the chest himself.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, string Title, bool IsLocked = false)
    {
        /// <summary>Where the player has seen the chest, in the world. It comes from there.</summary>
        public Vector2? From { get; init; }
    }
}
