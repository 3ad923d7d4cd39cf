namespace Custom;

/// <summary>Shows the player's progress in the pass, and the prizes along the way.</summary>
public sealed class PremiumPassPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(PremiumPassPopup), () => new PremiumPassPopup());

    private const int RowsBefore = 1; // number of rows visible above the level that the player has reached in the pass
    private const float Foot = 26; // space below the last row

    private readonly Label _level = new("", 48, GameText.OnBoard);
    private readonly GaugeWithText _gauge = new(new(296, 46, -12, -20));
    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _list;
    private readonly Image _reachedTrack = new("pass_track_on") { TakesTouches = false, FillFrom = FillFrom.Top };
    private readonly PassRow[] _rows;
    private readonly TextButton _buy;
    private readonly Thing _premiumLabel = new("Premium", Box.Bottom(470, 122, y: 34), new Row(gap: 20))
    {
        new Thing("Ticket", new Box(150, 98), new Image("pass_ticket") { TakesTouches = false }),
        new Thing("Text", new Box(250, 80), new Label("Premium!", 60, GameText.OnPurple)),
    };

    private PremiumPassPopup()
    {
        _rows = [.. Enumerable.Range(0, PremiumPassManager.MaxPassLevel).Select(index => new PassRow(index, button => Claim(button).Forget()))];
        _list = new("List", Box.Fill(28, 156, 28, 290), _scroll);
        _buy = new(ButtonStyle.Green, "Unlock Pass", Box.Bottom(470, 122, y: 34), () => OnClickUnlock().Forget());
        Body.Add(new Thing("Panel", new Box(696, 1146, 0, -48), new Image("panel_hard"))
        {
            Header(),
            new Thing("Free", Box.TopLeft(260, 50, x: 36, y: 240), new Label("Free", 40, GameText.OnBlue)),
            new Thing("Golden", Box.TopRight(260, 50, x: 36, y: 240), new Label("Golden", 40, GameText.OnOrange)),
            _list,
            new Thing("Fade", Box.Bottom(660, 44, y: 156), new Image("pass_fade") { TakesTouches = false }),
            _buy.Thing,
            _premiumLabel,
            new TitleBoard("title_pass", "Orchard Pass", GameText.OnPurple, y: 582, scale: 1.09f),
            new Thing("Close", Box.TopRight(76, 80, x: -2, y: -86), new Image("button_red_round"), new CustomButton(OnEscape)),
        });
        FillList();
    }

    protected override void OnOpen() => ShowProgress();

    /// <summary>Scrolls to the first prize that is ready, otherwise to the player's level.</summary>
    private void ShowProgress()
    {
        UpdatePopup();
        var firstReady = Array.FindIndex(_rows, row => row.HasPrize);
        _scroll.JumpTo((firstReady >= 0 ? firstReady : PremiumPassManager.CurrentPassLevel - 1 - RowsBefore) * PassRow.Height);
    }

    private Thing Header()
    {
        var info = new Thing("Info", new Box(44, 44, 112, 27), new Image("button_blue_round"), new Image("info") { TakesTouches = false });
        info.Add(new CustomButton(() => TextBubble.Show("Take every prize,\nand a new pass starts.", new(0, 104), info, 340)));
        return new("Header", Box.Top(632, 116, y: 118), new Image("panel_inner"))
        {
            new Thing("Level", Box.Left(102, 109, x: 10), new Image("pass_badge")) { new Thing("Number", Box.Fill(), _level) },
            new Thing("Text", new Box(300, 44, -12, 26), new Label("Collect stars!", 34, GameText.OnCream)),
            _gauge,
            new Thing("Star", new Box(58, 58, -160, -18), new Image("star_full")),
            new Thing("Ticket", Box.Right(164, 107, x: 14), new Image("pass_ticket")),
            info,
        };
    }

    private void FillList()
    {
        var length = PassRow.Height * (_rows.Length - 0.5f); // the track ends at the star of the last row
        _list.Add(new Thing("Track", Box.Top(44, length), new Image("pass_track") { TakesTouches = false }));
        _list.Add(new Thing("ReachedTrack", Box.Top(44, length), _reachedTrack));
        foreach (var row in _rows) _list.Add(row);
        _scroll.Length = PassRow.Height * _rows.Length + Foot;
        _list.ClipAtEdges();
    }

    private void UpdatePopup()
    {
        var (level, stars) = (PremiumPassManager.CurrentPassLevel, PremiumPassManager.GotStars);
        _level.Text = $"{Math.Min(level + 1, _rows.Length)}";
        if (level == _rows.Length) _gauge.Fill("Max");
        else _gauge.UpdateGauge(stars, PremiumPassManager.MaxValuePerLevel, instant: true);
        var share = (float)stars / PremiumPassManager.MaxValuePerLevel;
        // The track before the first star is half as long as between two stars.
        _reachedTrack.Filled = (level == 0 ? share / 2 : level - 0.5f + share) / (_rows.Length - 0.5f);
        (_buy.Thing.Active, _premiumLabel.Active) = (!PremiumPassManager.IsPremium, PremiumPassManager.IsPremium);
        foreach (var row in _rows) row.Redraw();
        UpdateFirstButton();
    }

    /// <summary>Makes Enter claim one prize after another, and then open the offer.</summary>
    private void UpdateFirstButton() => Focus.FirstButton = _list.FindAllBelow<Button>().Find(prize => prize.IsUsable) ?? _buy.Button;

    private async Task Claim(PremiumPassButton button)
    {
        Vector2[] places = [.. button.Prizes.Select(prize => prize.WorldPosition)];
        var rewards = button.Claim();
        if (rewards.Count == 0) // another saved game was loaded while the popup was open, and this prize isn't available in it
        {
            UpdatePopup();
            return;
        }
        button.UpdateButtonState();
        UpdateFirstButton();
        if (PremiumPassManager.CurrentPassLevel > 0)
        {
            await CurrencyOverlay.Instance.GainWithoutBlocking(rewards, places); // doesn't block input, because the player may claim the next prize at once
            return;
        }
        await CurrencyOverlay.Instance.Gain(rewards, places);
        await Notices.NewPass.Show();
        ShowProgress();
    }

    private async Task OnClickUnlock()
    {
        await PremiumPassBuyPopup.Kind.Show();
        UpdatePopup();
    }
}
