using Coppermere.Storage;
using Tarnwick;
using VelModule.Utility;

namespace Custom;

/// <summary>Lists what is new since the player's last version.</summary>
public sealed class UpdatePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(UpdatePopup), () => new UpdatePopup());

    private const string LastShowVersionKey = "RECENT_SHOW_UPDATE_POPUP_VERSION";
    private const float LineInterval = 0.25f;
    private const float LineSeconds = 0.4f;
    private const float LineHeight = 98;
    private const int MaxLines = 3;

    // One line of news per entry, with the version that brought it. Newest first.
    private static readonly (string Version, string Picture, string Text)[] News =
    [
        ("24.0101.00", "btn_stage_orange", "320 levels in 16 lands"),
        ("24.0101.00", "gift", "A gift for every day"),
        ("24.0101.00", "booster_rainbow", "New boosters for hard levels"),
    ];

    private readonly Thing _lines;
    private readonly TextButton _button;

    private UpdatePopup()
    {
        var height = LineHeight * Unread.Count() + 36;
        _lines = new("News", Box.Top(550, height, y: 88), new Image("panel_inner"), new Column(gap: 6));
        _button = new(ButtonStyle.Green, "Great!", Box.Bottom(330, 100, y: 44), () => Close());
        foreach (var (_, picture, text) in Unread)
            _lines.Add(new Thing("Line", new Box(520, LineHeight), new Opacity(0))
            {
                new Thing("Picture", Box.Left(80, 80, x: 6), new Image(picture) { Shape = ImageShape.Fitted }),
                new Thing("Text", Box.Fill(102, 0, 0, 0), new Label(text, 32, GameText.OnCream) { Align = Align.Left }),
            });
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, height / 2 + 235), new Image("mascot_read")));
        Body.Add(new Panel(new(630, height + 260), _lines, _button.Thing) { Title = "What's new", CloseAction = () => Close() });
    }

    public static bool CanShow => Unread.Any();

    private static IEnumerable<(string Version, string Picture, string Text)> Unread =>
        News.Where(news => new SemanticVersion(news.Version) is var version && version > VersionMigration.Current.VersionBefore && version > LastShown)
            .Take(MaxLines);

    private static SemanticVersion LastShown => new(Preferences.Current.GetString(LastShowVersionKey, "0.0.0"));

    protected override void OnOpen()
    {
        PreferenceSaver.Set(LastShowVersionKey, Platform.Version);
        var show = new Sequence().Pause(LineInterval);
        for (var i = 0; i < _lines.Children.Count; i++) show.At((i + 1) * LineInterval, _lines.Children[i].Find<Opacity>()!.FadeTo(1, LineSeconds));
        _button.Thing.Scale = Vector2.Zero;
        show.Add(_button.Thing.ScaleTo(1, 0.25f).With(Ease.OutBack));
    }
}
