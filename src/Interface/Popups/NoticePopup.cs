namespace Custom;

public sealed class NoticePopup : BasePopupHandler<Notice>
{
    /// <summary>Shows notices that have no popup of their own.</summary>
    public static readonly PopupKind<Notice, bool?> Kind = new(nameof(NoticePopup), () => new NoticePopup(nameof(NoticePopup)));

    private const float MinTextHeight = 110;
    private const float MaxTextHeight = 550; // keeps the buttons inside the window

    private Notice? _notice;

    /// <param name="name">Name of the notice, if it has a popup of its own.</param>
    public NoticePopup(string name) => Thing.Name = name;

    protected override bool HandleClickOutside => _notice is not { CannotBeClosed: true };

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_notice is { HasOneAnswer: true } notice) Answer(notice, true);
        else Close();
    }

    protected override void OnOpen(Notice notice)
    {
        _notice = notice;
        notice.Shown?.Invoke();
        var below = new Thing("Aside", Box.Bottom(560, 66, y: 40));
        if (notice.ExtraButton is { } aside) below.Add(new TextButton(ButtonStyle.Blue.Small, aside.Text, new(200, 66), () => ClickAside(aside.Clicked)));
        var asideHeight = notice.ExtraButton is null ? 0 : 80;
        var buttons = new Thing("Buttons", Box.Bottom(560, 110, y: 40 + asideHeight), new Row(gap: 16));
        if (notice.NoText is { } other)
            buttons.Add(new TextButton(ButtonStyle.Blue, other, new(260, 100), () => Answer(notice, false)) { HasPrice = notice.IsDestructive });
        var goOn = new TextButton(ButtonStyle.Green, notice.YesText, new(notice.NoText is null ? 330 : 260, 100), () => Answer(notice, true))
        {
            HasPrice = notice.IsDestructive,
        };
        buttons.Add(goOn);
        Focus.FirstButton = goOn.Button;
        var words = new Label(notice.Text, 38, GameText.OnCream);
        var text = new Thing("Text", Box.Top(540, MinTextHeight, y: 363), words);
        var extraHeight = Math.Max(words.FitInto(MaxTextHeight), MinTextHeight) - MinTextHeight;
        (text.Box!.Size, text.Box.Offset) = (new(540, MinTextHeight + extraHeight), text.Box.Offset - new Vector2(0, extraHeight / 2));
        var panel = new Panel(new(630, 640 + extraHeight + asideHeight),
            new Thing("Field", Box.Top(550, 270, y: 88), new Image("panel_inner"))
            {
                new Thing("Picture", new Box(230, 253), new Image(notice.Picture)),
            },
            text,
            buttons,
            below)
        {
            Title = notice.Title,
            CloseAction = OnEscape,
        };
        panel.CloseButton?.Active = !notice.CannotBeClosed;
        Body.Add(panel);
    }

    private void ClickAside(Action clicked)
    {
        clicked();
        Close();
    }

    private void Answer(Notice notice, bool goesOn)
    {
        notice.Answered?.Invoke(goesOn);
        if (!notice.CannotBeClosed) Close(goesOn);
    }
}
