using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Lays out the active children of a box in lines.</summary>
/// <param name="gap">Between neighbors and between lines, in canvas units. Negative values make them overlap.</param>
public abstract class Arrangement(int perLine, float gap) : Trait
{
    private readonly List<Box> _children = [];
    private int _perLine = perLine;
    private float _gap = gap;
    private Align _align = Align.Center;
    private bool _isScheduled;

    public int PerLine
    {
        get => _perLine;
        set { if (_perLine == value) return; _perLine = value; ScheduleLayout(); }
    }

    public float Gap
    {
        get => _gap;
        set { _gap = value; ScheduleLayout(); }
    }

    /// <summary>Position of the lines in the box, and of each child in its line.</summary>
    public Align Align
    {
        get => _align;
        set { _align = value; ScheduleLayout(); }
    }

    /// <summary>Lays out the children at once instead of at the end of the frame.</summary>
    public void UpdateLayout()
    {
        _children.Clear();
        foreach (var child in Thing.Children)
            if (child is { Active: true, Box: { } box }) _children.Add(box);
        if (_children.Count == 0 || Thing.Box is not { Rect: var area }) return;

        var height = -_gap;
        for (var i = 0; i < _children.Count; i += LineAt(i).Length) height += SizeOf(LineAt(i)).Y + _gap;
        var top = area.Top - (area.Height - height) * _align.Row() / 2;
        for (var i = 0; i < _children.Count; i += LineAt(i).Length)
        {
            var line = LineAt(i);
            var size = SizeOf(line);
            var left = area.X + (area.Width - size.X) * _align.Column() / 2;
            foreach (var child in line)
            {
                var spare = size.Y - child.Size.Y;
                var corner = new Vector2(left, top - size.Y + spare * (2 - _align.Row()) / 2);
                child.Thing.Position = corner + child.Pivot * child.Size;
                left += child.Size.X + _gap;
            }
            top -= size.Y + _gap;
        }
    }

    /// <summary>Schedules a new layout for the end of the frame.</summary>
    internal void ScheduleLayout()
    {
        if (_isScheduled || !IsLive) return;
        _isScheduled = true;
        World.Layout.Add(this);
    }

    /// <summary>Lays out children that are new or have changed in this frame, so that they can be measured now.</summary>
    internal void UpdateLayoutIfScheduled()
    {
        if (_isScheduled) UpdateLayout();
    }

    internal void UpdateScheduledLayout()
    {
        _isScheduled = false;
        if (IsLive) UpdateLayout();
    }

    protected sealed override void OnEnabled() => ScheduleLayout();

    private protected override void OnJoined()
    {
        var box = Thing.Box ?? throw new InvalidOperationException($"{Thing} needs a box before its {GetType().Name}.");
        box.Arrangement = this;
    }

    private Span<Box> LineAt(int start) =>
        CollectionsMarshal.AsSpan(_children).Slice(start, Math.Min(_perLine, _children.Count - start));

    private Vector2 SizeOf(Span<Box> line)
    {
        var size = new Vector2(-_gap, 0);
        foreach (var child in line) size = new(size.X + child.Size.X + _gap, Math.Max(size.Y, child.Size.Y));
        return size;
    }
}

public sealed class Row(float gap = 0) : Arrangement(int.MaxValue, gap);

public sealed class Column(float gap = 0) : Arrangement(1, gap);

public sealed class Grid(int columns, float gap = 0) : Arrangement(columns, gap);
