namespace VelModule.Utility;

/// <summary>Creates the rows of a <see cref="VerticalAutoContent"/>. Sizes are heights in canvas units.</summary>
public interface IAutoContentGenerator
{
    /// <summary>Called when a row has left the view. Hide it for reuse, or destroy it.</summary>
    void OnRelease(Thing item);

    Thing OnInstantiate();

    void OnUpdateItemInfo(int index, Thing item);

    float GetTotalSize();

    float GetSize(int index);
}

/// <summary>List of any length that creates only the rows in view. Belongs on the thing of a <see cref="Scroll"/>.</summary>
public class VerticalAutoContent(Scroll scroll) : Trait
{
    private readonly SortedList<int, Thing> _createdObjects = [];

    // The rows in view: index of the first, index after the last, and their top and bottom edge, measured from the top of the list.
    private int _first;
    private int _next;
    private float _displayedMin;
    private float _displayedMax;

    public IAutoContentGenerator? Generator { get; private set; }

    public void SetGenerator(IAutoContentGenerator? generator)
    {
        ClearCells();
        Generator = generator;
        scroll.Length = generator?.GetTotalSize() ?? 0;
    }

    /// <summary>Releases all rows. The next update creates those in view again, with their current content.</summary>
    public void ClearCells()
    {
        foreach (var item in _createdObjects.Values) Generator!.OnRelease(item);
        _createdObjects.Clear();
        _first = _next = 0;
        _displayedMin = _displayedMax = 0;
    }

    /// <summary>Creates rows that come into view and releases those that have left it. Called once a frame.</summary>
    public virtual void UpdateItems()
    {
        if (Generator is null) return;
        var viewMin = Math.Max(0, scroll.Offset);
        var viewMax = Math.Min(Generator.GetTotalSize(), viewMin + Thing.Box!.Size.Y);
        while (viewMax > _displayedMax)
        {
            var size = SizeOf(_next, $"displayedMax Must Increase: {_displayedMax}");
            if (_displayedMax + size >= viewMin) Create(_next, _displayedMax, size);
            (_next, _displayedMax) = (_next + 1, _displayedMax + size);
        }
        while (_next > _first && SizeOf(_next - 1, $"displayedMax Must Decrease: {_displayedMax}") is var size && viewMax < _displayedMax - size)
        {
            (_next, _displayedMax) = (_next - 1, _displayedMax - size);
            Release(_next);
        }
        while (viewMin < _displayedMin)
        {
            var size = SizeOf(_first - 1, $"displayedMin Must Decrease: {_displayedMin}, {viewMin}");
            (_first, _displayedMin) = (_first - 1, _displayedMin - size);
            if (_displayedMin <= viewMax) Create(_first, _displayedMin, size);
        }
        while (_next > _first && SizeOf(_first, $"displayedMin Must Increase: {_displayedMin}") is var size && viewMin > _displayedMin + size)
        {
            Release(_first);
            (_first, _displayedMin) = (_first + 1, _displayedMin + size);
        }
    }

    protected override void OnUpdate() => UpdateItems();

    // Throws if a row has no height, because the loops that fill the view would never end.
    private float SizeOf(int index, string message) => Generator!.GetSize(index) is > 0 and var size ? size : throw new InvalidOperationException(message);

    private void Create(int index, float top, float size)
    {
        var item = Generator!.OnInstantiate();
        _createdObjects.Add(index, item);
        var area = Thing.Box!.Rect;
        item.MoveTo(Thing);
        item.Position = new(area.Center.X, area.Top - top - size / 2);
        item.Active = true;
        Generator.OnUpdateItemInfo(index, item);
    }

    private void Release(int index)
    {
        if (_createdObjects.Remove(index, out var item)) Generator!.OnRelease(item);
    }
}
