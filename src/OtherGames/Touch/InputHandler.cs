namespace Dovudaz;

/// <summary>
/// Turns touches into choices of tiles, for games that read them so. Whoever has taken a choice says so with
/// <see cref="RemoveTouchInfo"/>; until then it is told again.
/// </summary>
/// <param name="world">Where the tiles are.</param>
/// <param name="isBarred">Something lies between the player and the board.</param>
public abstract class InputHandler(World world, Func<bool>? isBarred = null)
{
    private readonly Dictionary<string, List<Thing>> _touchInfos = [];
    private string _savedTouchId = "";

    protected Input Input => world.Input;

    protected bool IsBarred => isBarred?.Invoke() == true;

    /// <summary>Once a frame.</summary>
    public abstract TouchData? Update();

    public void RemoveTouchInfo(string touchId) => _touchInfos.Remove(touchId);

    /// <summary>The next touch goes on with what that one has chosen.</summary>
    public void SaveLastTouchId(string touchId) => _savedTouchId = touchId;

    public void RemoveSelectObject(string touchId, int i)
    {
        if (_touchInfos.TryGetValue(touchId, out var chosen)) chosen.RemoveAt(i);
    }

    /// <param name="point">In the world.</param>
    protected Thing? Raycast(Vector2 point) => world.Touch.Find(TileView.TouchLayer, point);

    protected bool HasObject(string touchId, Thing thing) => _touchInfos.TryGetValue(touchId, out var chosen) && chosen.Contains(thing);

    protected void AddObject(string touchId, Thing thing)
    {
        if (!_touchInfos.TryGetValue(touchId, out var chosen)) _touchInfos[touchId] = chosen = [];
        if (!chosen.Contains(thing)) chosen.Add(thing);
    }

    protected void RemoveObject(string touchId, Thing thing)
    {
        if (_touchInfos.TryGetValue(touchId, out var chosen)) chosen.Remove(thing);
    }

    protected int GetSelectedObjectCount(string touchId) => _touchInfos.TryGetValue(touchId, out var chosen) ? chosen.Count : 0;

    /// <summary>The saved one, if there is any, and only once.</summary>
    protected string TakeTouchId(string ownId)
    {
        var id = _savedTouchId.Length > 0 ? _savedTouchId : ownId;
        _savedTouchId = "";
        return id;
    }

    /// <summary>Chooses what lies there, or lets it go if it was chosen.</summary>
    protected void Begin(string touchId, Vector2 point)
    {
        if (Raycast(point) is not { } thing) return;
        if (HasObject(touchId, thing)) RemoveObject(touchId, thing);
        else AddObject(touchId, thing);
    }

    /// <summary>A drag chooses one more, and then the pair is complete.</summary>
    protected TouchData? Drag(string touchId, Vector2 point)
    {
        if (GetSelectedObjectCount(touchId) == 1 && Raycast(point) is { } thing) AddObject(touchId, thing);
        return Choice(touchId, count: 2);
    }

    protected TouchData? End(string touchId) => Choice(touchId, count: 1);

    private TouchData? Choice(string touchId, int count) =>
        GetSelectedObjectCount(touchId) == count ? new(touchId, [.. _touchInfos[touchId]]) : null;
}
