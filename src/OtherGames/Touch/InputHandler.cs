namespace Dovudaz;

/// <summary>
/// Base class for input that turns touches into selected tiles. Keeps the selection of each touch until
/// <see cref="RemoveTouchInfo"/> is called for it: until then, a drag returns the same two tiles in every frame.
/// </summary>
/// <param name="isBlocked">Returns true while something covers the board.</param>
public abstract class InputHandler(World world, Func<bool>? isBlocked = null)
{
    private readonly Dictionary<string, List<Thing>> _touchInfos = [];
    private string _savedTouchId = "";

    protected Input Input => world.Input;

    protected bool IsBlocked => isBlocked?.Invoke() == true;

    /// <summary>Call this once a frame. Returns null unless a selection is complete.</summary>
    public abstract TouchData? Update();

    public void RemoveTouchInfo(string touchId) => _touchInfos.Remove(touchId);

    /// <summary>Lets the next touch continue the selection of this touch.</summary>
    public void SaveLastTouchId(string touchId) => _savedTouchId = touchId;

    public void RemoveSelectObject(string touchId, int i)
    {
        if (_touchInfos.TryGetValue(touchId, out var selected)) selected.RemoveAt(i);
    }

    /// <param name="point">World position.</param>
    protected Thing? Raycast(Vector2 point) => world.Touch.Find(TileView.TouchLayer, point);

    protected bool HasObject(string touchId, Thing thing) => _touchInfos.TryGetValue(touchId, out var selected) && selected.Contains(thing);

    protected void AddObject(string touchId, Thing thing)
    {
        if (!_touchInfos.TryGetValue(touchId, out var selected)) _touchInfos[touchId] = selected = [];
        if (!selected.Contains(thing)) selected.Add(thing);
    }

    protected void RemoveObject(string touchId, Thing thing)
    {
        if (_touchInfos.TryGetValue(touchId, out var selected)) selected.Remove(thing);
    }

    protected int GetSelectedObjectCount(string touchId) => _touchInfos.TryGetValue(touchId, out var selected) ? selected.Count : 0;

    /// <summary>Returns the saved ID and forgets it. Without a saved ID, returns <paramref name="ownId"/>.</summary>
    protected string TakeTouchId(string ownId)
    {
        var id = _savedTouchId.Length > 0 ? _savedTouchId : ownId;
        _savedTouchId = "";
        return id;
    }

    /// <summary>Selects the object at this position, or deselects it.</summary>
    protected void Begin(string touchId, Vector2 point)
    {
        if (Raycast(point) is not { } thing) return;
        if (HasObject(touchId, thing)) RemoveObject(touchId, thing);
        else AddObject(touchId, thing);
    }

    /// <summary>Adds a second object to the selection, which completes it.</summary>
    protected TouchData? Drag(string touchId, Vector2 point)
    {
        if (GetSelectedObjectCount(touchId) == 1 && Raycast(point) is { } thing) AddObject(touchId, thing);
        return GetSelection(touchId, count: 2);
    }

    protected TouchData? End(string touchId) => GetSelection(touchId, count: 1);

    private TouchData? GetSelection(string touchId, int count) =>
        GetSelectedObjectCount(touchId) == count ? new(touchId, [.. _touchInfos[touchId]]) : null;
}
