using System.Globalization;

namespace Dovudaz.View;

/// <summary>
/// A goal of the level: its picture and how many are left. What counts for it flies there first. The counts are shown in the
/// order in which they came about, whichever flight lands first.
/// </summary>
public class MissionView : Recycler
{
    private static readonly TextStyle Style = new("goal", Color.White, Color.Parse("#5B3220"));

    private readonly List<Waiting> _counts = [];
    private readonly Label _label = new("", 36, Style);

    public static Template Template { get; } = new("Mission", () =>
    {
        var view = new MissionView();
        return new("Mission", view) { new Thing("Count", new Box(80, 40, x: 26, y: -30), view._label) };
    });

    /// <summary>The picture.</summary>
    public EntityView? EntityView { get; private set; }

    public virtual void OnCreate(Mission mission, EntityView entityView)
    {
        EntityView = entityView;
        _counts.Clear();
    }

    public virtual void DrawGoal(int count) => _label.Text = count.ToString(CultureInfo.CurrentCulture);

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
