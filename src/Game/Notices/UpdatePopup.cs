using Coppermere.Storage;
using Tarnwick;

namespace Custom;

/// <summary>Tells what a new version has brought, line by line. Each version tells it once.</summary>
public sealed class UpdatePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(UpdatePopup), () => new UpdatePopup());

    private const string LastShowVersionKey = "RECENT_SHOW_UPDATE_POPUP_VERSION";
    private const string BeforeAll = "21.1202.00";
    private const float BetweenLines = 0.25f;
    private const float LineSeconds = 0.4f;

    private static readonly (string Picture, string Text)[] News =
    [
        ("btn_stage_orange", "320 levels in 16 lands"),
        ("gift", "A gift for every day"),
        ("booster_rainbow", "New boosters for hard levels"),
    ];

    private readonly Thing _lines = new("News", Box.Top(550, 330, y: 88), new Image("panel_inner"), new Column(gap: 6));
    private readonly TextButton _button;

    private UpdatePopup()
    {
        _button = new(ButtonStyle.Green, "Great!", Box.Bottom(330, 100, y: 44), () => Close());
        foreach (var (picture, text) in News)
            _lines.Add(new Thing("Line", new Box(520, 96), new Opacity(0))
            {
                new Thing("Picture", Box.Left(80, 80, x: 6), new Image(picture) { Shape = ImageShape.Whole }),
                new Thing("Text", Box.Fill(102, 0, 0, 0), new Label(text, 32, GameText.OnCream) { Align = Align.Left }),
            });
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, 400), new Image("mascot_read")));
        Body.Add(new Panel(new(630, 590), _lines, _button.Thing) { Title = "What's new", Closes = () => Close() });
    }

    public static bool CanShow => Version.Parse(Preferences.Current.GetString(LastShowVersionKey, BeforeAll)) < Version.Parse(Platform.Version);

    protected override void OnOpen()
    {
        Preferences.Current.SetString(LastShowVersionKey, Platform.Version);
        Preferences.Current.Save();
        var show = new Sequence().Pause(BetweenLines);
        for (var i = 0; i < News.Length; i++) show.At((i + 1) * BetweenLines, _lines.Children[i].Find<Opacity>()!.FadeTo(1, LineSeconds));
        _button.Thing.Scale = Vector2.Zero;
        show.Add(_button.Thing.ScaleTo(1, 0.25f).With(Ease.OutBack));
    }
}
