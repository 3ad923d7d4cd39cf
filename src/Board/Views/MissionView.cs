using System.Globalization;

namespace Dovudaz.View;

/// <summary>
/// A goal of the level: its picture and how many are left. What counts for it flies there first. The counts are shown in the
/// order in which they came about, whichever flight lands first.
/// </summary>
public sealed class MissionView : Recycler
{
    private const float IconScale = 0.84f;

    private static readonly Vector2 IconPlace = new(-20, 1);

    private readonly List<Waiting> _counts = [];
    private readonly Label _label = new("", 42, TextStyle.OnPictures) { Align = Align.Right };
    private readonly Image _tick = new() { TakesTouches = false };
    private readonly Image _mark = new() { TakesTouches = false, Order = 1 };
    private readonly Image _background = new() { TakesTouches = false, Enabled = false, Order = -1 };
    private readonly Thing _met;

    private MissionView() => _met = new("Met", new Box(50, 50, x: 32, y: -14), _tick) { Active = false };

    public static Template Template { get; } = new("Mission", () =>
    {
        var view = new MissionView();
        return new("Mission", new SortGroup(), view)
        {
            new Thing("Background", new Box(112, 80), view._background),
            new Thing("Mark", new Box(28, 28, x: 12, y: 24), view._mark),
            new Thing("Count", new Box(100, 42, x: -4, y: -16), view._label),
            view._met,
        };
    });

    /// <summary>The picture.</summary>
    public EntityView? EntityView { get; private set; }

    /// <summary>Where what counts for the goal flies to, in the world.</summary>
    public Vector2 Goal => Thing.PointToWorld(IconPlace);

    /// <param name="entityView">The picture.</param>
    /// <param name="mark">The name of a small one over it; empty for none.</param>
    public void OnCreate(EntityView entityView, string mark = "")
    {
        EntityView = entityView;
        (entityView.Thing.Position, entityView.Thing.Scale) = (IconPlace - IconScale * MiddleOf(entityView.Thing), new(IconScale));
        _mark.Enabled = mark.Length > 0;
        if (_mark.Enabled) _mark.Picture = World.Pictures[mark];
        _tick.Picture = World.Pictures["check"];
        _background.Picture = World.Pictures["panel_inner"];
        _counts.Clear();
        SetupTheme(TextStyle.OnPictures);
        ToggleMissionBackground(MissionBackgroundColor.NONE);
    }

    /// <summary>Hard levels have letters in colours of their own.</summary>
    public void SetupTheme(TextStyle letters) => _label.Style = letters;

    public void ToggleMissionBackground(MissionBackgroundColor color)
    {
        _background.Enabled = color != MissionBackgroundColor.NONE;
        _background.Tint = color == MissionBackgroundColor.GREEN ? Color.Parse("#B9F08A") : Color.Parse("#FFB3A6");
    }

    /// <summary>A tick takes the place of the count when none are left.</summary>
    public void DrawGoal(int count)
    {
        _label.Text = count > 0 ? count.ToString(CultureInfo.CurrentCulture) : "";
        if (_met.Active == count < 1) return;
        _met.Active = count < 1;
        World.Motions.Stop(_met);
        _met.Scale = Vector2.One;
        if (_met.Active) _met.PunchScale(new(0.5f), 0.5f, swings: 3);
    }

    /// <summary>Shows a count as soon as all that came before it are shown.</summary>
    public void Count(int count)
    {
        _counts.Add(new(count) { HasLanded = true });
        ShowLanded();
    }

    /// <summary>Shows a count when the flight has landed, in whatever way it ends.</summary>
    public async Task CountAfter(Task flight, int count)
    {
        var waiting = new Waiting(count);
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

    // On the board some lie low in their cells, and an awning hangs from the top.
    private static Vector2 MiddleOf(Thing icon)
    {
        if (icon.FindAllBelow<Sprite>().FindAll(sprite => sprite.Picture is not null) is not [{ Thing.Angle: 0 } only]) return Vector2.Zero;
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

    private sealed class Waiting(int count)
    {
        public int Count => count;

        public bool HasLanded { get; set; }
    }
}

/// <summary>What lies behind a goal, beside the plate on which all lie.</summary>
public enum MissionBackgroundColor
{
    NONE = 0,
    GREEN = 1,
    RED = 2,
}
