using VelModule.Core;

namespace VelModule.Probeboard;

/// <summary>Tester panel with tabs. The game behind it continues, but gets no input.</summary>
public sealed class ProbeboardObject : Part, IBarrier, IEscapeListener
{
    private const int Order = 15_000; // drawing order: above popups and flying coins, below the warning that the game can't be saved
    private const float SheetTop = 178;
    private const float SheetWidth = 684;
    private const float Margin = 28;
    private const float TabWidth = 116, TabHeight = 62, TabStep = 122;
    private const float CloseSize = 50;

    private static readonly (string Title, string Icon, Func<ProbeboardView> Make)[] Tabs =
    [
        ("Time", "clock", () => new TimeUtilityCheatView()),
        ("Cheat", "sign_cheat", () => new CheatView()),
        ("Solver", "sign_solver", () => new SolverView()),
        ("Record", "sign_record", () => new PlayRecordView()),
        ("Data", "privacy", () => new TWConsentCheatView()),
    ];

    private readonly Thing _body = new("Body", Box.Fill());

    public ProbeboardObject() : base("Probeboard", new Canvas { SortingLayer = "Front", Order = Order })
    {
        Add(new Thing("Shade", Box.Everywhere(), Image.Of(Color.Parse("#2A1D12").WithAlpha(0.5f)), new UIBlocker()), _body);
        Show(ProbeboardManager.Instance.Tab);
    }

    bool IBarrier.IsClosed => true;

    public void OnEscape() => ProbeboardManager.Instance.CloseProbeboard();

    /// <summary>Rebuilds the open tab, because its data has changed.</summary>
    internal void Refresh() => Show(ProbeboardManager.Instance.Tab);

    protected override void OnEnabled()
    {
        Barriers.Current.Add(this);
        EscapeButtonHandler.Instance.PushListener(this);
    }

    // Keeps the Escape key even if a popup opens behind the panel. An open drop-down list handles the key first.
    protected override void OnUpdate()
    {
        if (!_body.FindAllBelow<DropDown>().Exists(list => list.IsOpen)) EscapeButtonHandler.Instance.BringToTop(this);
    }

    protected override void OnDisabled()
    {
        Barriers.Current.Remove(this);
        EscapeButtonHandler.Instance.Remove(this);
    }

    private void Show(int selected)
    {
        ProbeboardManager.Instance.Tab = selected;
        _body.Clear();
        var view = Tabs[selected].Make();
        for (var tab = 0; tab < Tabs.Length; tab++)
            if (tab != selected) _body.Add(Tab(tab, isOn: false));
        _body.Add(new Thing("Sheet", Box.Top(SheetWidth, view.Thing.Box!.Size.Y + 2 * Margin, y: SheetTop), new Image("edit_sheet")) { view.Thing });
        _body.Add(Tab(selected, isOn: true));
        _body.Add(new Thing("Close", Box.TopRight(CloseSize, CloseSize, 23, SheetTop - 62), new Image("button_red_round"), new CustomButton(OnEscape)));
        view.Thing.Position = new(0, _body.Children[^3].Box!.Rect.Top - Margin - view.Thing.Box.Size.Y / 2);
    }

    private Thing Tab(int tab, bool isOn) =>
        new("Tab" + Tabs[tab].Title, Box.TopLeft(TabWidth, TabHeight, 42 + tab * TabStep, SheetTop - TabHeight + (isOn ? 5 : 2)),
            new Image(isOn ? "edit_tab_on" : "edit_tab_off"), new CustomButton(() => Show(tab)))
        {
            new Thing("Icon", Box.Left(32, 32, 14, 2), new Image(Tabs[tab].Icon) { Shape = ImageShape.Fitted, TakesTouches = false }),
            new Thing("Title", Box.Fill(52, 6, 6, 2),
                new Label(Tabs[tab].Title, 20, isOn ? GameText.OnCream : ProbeboardView.Quiet) { Align = Align.Left, Shrinks = true }),
        };
}
