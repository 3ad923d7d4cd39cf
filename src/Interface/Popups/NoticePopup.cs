namespace Custom;

public sealed class NoticePopup : BasePopupHandler<Notice>
{
    /// <summary>Common popup type for all notices that have no name of their own.</summary>
    public static readonly PopupKind<Notice, bool?> Kind = new(nameof(NoticePopup), () => new NoticePopup(nameof(NoticePopup)));

    private const float MinTextHeight = 110;
    private const float MaxTextHeight = 550; // limits long texts, so that the buttons stay inside the window

    private Notice? _notice;

    /// <param name="name">Name under which the popup is registered.</param>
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
        var extraArea = new Thing("Extra", Box.Bottom(560, 66, y: 40));
        if (notice.ExtraButton is { } extra) extraArea.Add(new TextButton(ButtonStyle.Blue.Small, extra.Text, new(200, 66), () => ClickExtra(extra.Clicked)));
        var extraAreaHeight = notice.ExtraButton is null ? 0 : 80;
        var buttons = new Thing("Buttons", Box.Bottom(560, 110, y: 40 + extraAreaHeight), new Row(gap: 16));
        if (notice.NoText is { } noText)
            buttons.Add(new TextButton(ButtonStyle.Blue, noText, new(260, 100), () => Answer(notice, false)) { IsGuarded = notice.IsDestructive });
        var yesButton = new TextButton(ButtonStyle.Green, notice.YesText, new(notice.NoText is null ? 330 : 260, 100), () => Answer(notice, true))
        {
            IsGuarded = notice.IsDestructive,
        };
        buttons.Add(yesButton);
        Focus.FirstButton = yesButton.Button;
        var label = new Label(notice.Text, 38, GameText.OnCream);
        var text = new Thing("Text", Box.Top(540, MinTextHeight, y: 363), label);
        var extraTextHeight = Math.Max(label.FitInto(MaxTextHeight), MinTextHeight) - MinTextHeight;
        (text.Box!.Size, text.Box.Offset) = (new(540, MinTextHeight + extraTextHeight), text.Box.Offset - new Vector2(0, extraTextHeight / 2));
        var panel = new Panel(new(630, 640 + extraTextHeight + extraAreaHeight),
            new Thing("Field", Box.Top(550, 270, y: 88), new Image("panel_inner"))
            {
                new Thing("Picture", new Box(230, 253), new Image(notice.Picture)),
            },
            text,
            buttons,
            extraArea)
        {
            Title = notice.Title,
            CloseAction = OnEscape,
        };
        panel.CloseButton?.Active = !notice.CannotBeClosed;
        Body.Add(panel);
    }

    private void ClickExtra(Action clicked)
    {
        clicked();
        Close();
    }

    private void Answer(Notice notice, bool isYes)
    {
        notice.Answered?.Invoke(isYes);
        if (!notice.CannotBeClosed) Close(isYes);
    }
}
