namespace Custom;

/// <summary>Shows rewards that jump out of a chest. After a click they fly to where they are kept.</summary>
public sealed class RewardPopup : BasePopupHandler<RewardPopup.Param>
{
    public static readonly PopupKind<Param, object> Kind = new(nameof(RewardPopup), () => new RewardPopup(nameof(RewardPopup)));

    private readonly Image _curtain = Image.Of(Color.Black.WithAlpha(0));
    private readonly Label _title = new("", 68, GameText.OnBoard);
    private readonly Opacity _texts = new(0);
    private readonly Label _hint = new("", 38, GameText.OnBoard);
    private readonly RewardChest _chest = new();
    private readonly Queue<Action> _nextSteps = [];
    private Sequence? _show;

    /// <param name="name">Name of the popup. Special chests have their own.</param>
    public RewardPopup(string name) : base(null)
    {
        Thing.Name = name;
        Body.Add(new Thing("Curtain", Box.Everywhere(), _curtain, new Button(OnClickClaim)));
        Body.Add(_chest);
        Body.Add(new Thing("Texts", Box.Fill(), _texts)
        {
            new Thing("Title", Box.Top(700, 90, y: 105), _title),
            new Thing("Hint", Box.Bottom(600, 50, y: 190), _hint),
        });
    }

    /// <summary>Books rewards and shows them. Ends when the player has closed the popup.</summary>
    /// <param name="rewards">One to eight rewards.</param>
    /// <param name="zone">Source of the rewards, for the log.</param>
    /// <param name="title">Text above the rewards.</param>
    public static Task Give(IReadOnlyList<RewardInfo> rewards, string zone, string title = "Your reward!")
    {
        RewardManager.GiveRewards(rewards, zone);
        return Kind.Show(new(rewards, title));
    }

    protected override (string? Coming, string? Going) Sounds => ("popup_gift", "popup");

    public override void OnEscape() => OnClickClaim();

    protected override void OnOpen(Param param)
    {
        _title.Text = param.Title;
        _chest.Fill(param.Rewards);
        _curtain.FadeTo(0.9f, 0.2f); // dark enough to hide the title and the button of a popup below
        _show = new Sequence().Add(_chest.Appear(param.From));
        if (param.IsLocked)
        {
            _show.Add(ShowHint("Click to open"));
            _nextSteps.Enqueue(() => Open(new Sequence().Add(_texts.FadeTo(0, 0.1f))));
        }
        else
        {
            Open(_show);
        }
        _nextSteps.Enqueue(() => Claim().Forget());
    }

    // A click completes the running animation. If none is running, it starts the next one.
    private void OnClickClaim()
    {
        if (_show is { IsRunning: true }) _show.Complete();
        else if (_nextSteps.TryDequeue(out var step)) step();
    }

    private void Open(Sequence show) => _show = show.Add(_chest.Open()).Add(ShowHint("Click to continue"));

    private Sequence ShowHint(string hint) => new Sequence().Call(() => _hint.Text = hint).Add(_texts.FadeTo(1, 0.2f));

    private async Task Claim()
    {
        _ = _texts.FadeTo(0, 0.15f);
        _chest.Vanish();
        await CurrencyOverlay.Instance.Gain(_chest.Rewards);
        await _curtain.FadeTo(0, 0.2f);
        Close();
    }

    /// <param name="Rewards">Rewards that the player already owns.</param>
    /// <param name="Title">Text above the rewards.</param>
    /// <param name="IsLocked">The player opens the chest with a click.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, string Title, bool IsLocked = false)
    {
        /// <summary>World position from which the chest jumps to its place. Null if it appears there.</summary>
        public Vector2? From { get; init; }
    }
}
