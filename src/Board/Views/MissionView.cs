using System.Globalization;

namespace Dovudaz.View;

/// <summary>
/// Goal of the level, with its picture and the remaining count, which changes when a removed piece has flown there. The
/// counts are shown in the order in which they were reached, even if the flights land in another order.
/// </summary>
public sealed class MissionView : Recycler
{
    private const float PictureScale = 0.84f;

    private static readonly Vector2 PicturePosition = new(-20, 1);

    private readonly List<PendingCount> _counts = [];
    private readonly Label _label = new("", 42, TextStyle.OnPictures) { Align = Align.Right };
    private readonly Image _checkMark = new() { TakesTouches = false };
    private readonly Image _icon = new() { TakesTouches = false, Order = 1 };
    private readonly Image _background = new() { TakesTouches = false, Enabled = false, Order = -1 };
    private readonly Thing _met;

    private MissionView() => _met = new("Met", new Box(50, 50, x: 32, y: -14), _checkMark) { Active = false };

    public static Template Template { get; } = new("Mission", () =>
    {
        var view = new MissionView();
        return new("Mission", new SortGroup(), view)
        {
            new Thing("Background", new Box(112, 80), view._background),
            new Thing("Icon", new Box(28, 28, x: 12, y: 24), view._icon),
            new Thing("Count", new Box(100, 42, x: -4, y: -16), view._label),
            view._met,
        };
    });

    /// <summary>View that draws the goal's picture.</summary>
    public EntityView? EntityView { get; private set; }

    /// <summary>World position to which removed pieces fly.</summary>
    public Vector2 Goal => Thing.PointToWorld(PicturePosition);

    /// <param name="icon">Name of the icon on the picture; empty for none.</param>
    public void OnCreate(EntityView entityView, string icon = "")
    {
        EntityView = entityView;
        (entityView.Thing.Position, entityView.Thing.Scale) = (PicturePosition - PictureScale * MiddleOf(entityView.Thing), new(PictureScale));
        _icon.Enabled = icon.Length > 0;
        if (_icon.Enabled) _icon.Picture = World.Pictures[icon];
        _checkMark.Picture = World.Pictures["check"];
        _background.Picture = World.Pictures["panel_inner"];
        _counts.Clear();
        SetupTheme(TextStyle.OnPictures);
        ToggleMissionBackground(MissionBackgroundColor.NONE);
    }

    /// <summary>Sets the text style of the count. Hard levels have their own.</summary>
    public void SetupTheme(TextStyle style) => _label.Style = style;

    public void ToggleMissionBackground(MissionBackgroundColor color)
    {
        _background.Enabled = color != MissionBackgroundColor.NONE;
        _background.Tint = color == MissionBackgroundColor.GREEN ? Color.Parse("#B9F08A") : Color.Parse("#FFB3A6");
    }

    /// <summary>Shows the count, or a check mark if nothing is left.</summary>
    public void DrawGoal(int count)
    {
        _label.Text = count > 0 ? count.ToString(CultureInfo.CurrentCulture) : "";
        if (_met.Active == count < 1) return;
        _met.Active = count < 1;
        World.Motions.Stop(_met);
        _met.Scale = Vector2.One;
        if (_met.Active) _met.PunchScale(new(0.5f), 0.5f, swings: 3);
    }

    /// <summary>Shows the remaining count as soon as all earlier counts have been shown.</summary>
    public void Count(int count)
    {
        _counts.Add(new(count) { HasLanded = true });
        ShowLanded();
    }

    /// <summary>Shows the remaining count when a piece has reached the goal, even if its flight failed.</summary>
    public async Task CountAfter(Task flight, int count)
    {
        var waiting = new PendingCount(count);
        _counts.Add(waiting);
        try
        {
            await flight;
        }
        finally
        {
            waiting.HasLanded = true;
            if (_counts.Contains(waiting)) ShowLanded();
        }
    }

    public void DestroySelf()
    {
        _counts.Clear();
        EntityView?.DestroySelf();
        EntityView = null;
        Pool.AbandonImmediate(Thing);
    }

    // Returns the center of the piece's drawing, because some pieces aren't drawn in the middle of their cells.
    private static Vector2 MiddleOf(Thing picture)
    {
        if (picture.FindAllBelow<Sprite>().FindAll(sprite => sprite.Picture is not null) is not [{ Thing.Angle: 0 } only]) return Vector2.Zero;
        var area = only.Picture!.AreaInWorld;
        return only.Thing.Parent!.Scale * (only.Thing.Position + only.Thing.Scale * new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2));
    }

    private void ShowLanded()
    {
        while (_counts is [{ HasLanded: true } first, ..])
        {
            _counts.RemoveAt(0);
            DrawGoal(first.Count);
        }
    }

    private sealed class PendingCount(int count)
    {
        public int Count => count;

        public bool HasLanded { get; set; }
    }
}

/// <summary>Background behind a single goal. All goals together have a panel behind them.</summary>
public enum MissionBackgroundColor
{
    NONE = 0,
    GREEN = 1,
    RED = 2,
}
