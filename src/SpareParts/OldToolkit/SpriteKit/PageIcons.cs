namespace VelModule.SpriteRoot;

/// <param name="Active">Icon of the current page.</param>
/// <param name="Inactive">Icon of every other page.</param>
/// <param name="IsAbove">Shows the icons above the pages instead of below them.</param>
/// <param name="Spacing">Distance from one icon to the next.</param>
/// <param name="Margin">Gap between the page and the icons.</param>
public sealed record PageIconStyle(Template Active, Template Inactive, bool IsAbove = false, float Spacing = 0.5f, float Margin = 1);

/// <summary>Row of icons, one for each page.</summary>
internal sealed class PageIcons(Thing list, PageIconStyle style)
{
    private readonly List<Thing> _icons = [];
    private Thing? _parent;
    private Thing? _active;

    public void Show(int index, int count, float pageHeight)
    {
        _parent ??= Make(pageHeight);
        _active ??= style.Active.Make(_parent);
        while (_icons.Count < count - 1) _icons.Add(style.Inactive.Make(_parent));
        Thing[] row = [.. _icons[..Math.Min(index, _icons.Count)], _active, .. _icons[Math.Min(index, _icons.Count)..]];
        for (var i = 0; i < row.Length; i++)
        {
            row[i].Active = i < count;
            row[i].Position = new(style.Spacing * (i - (count - 1) / 2f), 0);
        }
    }

    public void Remove() => _parent?.Destroy();

    private Thing Make(float pageHeight)
    {
        var distance = style.Margin + pageHeight / 2;
        var parent = new Thing("PageIcons") { Position = new(0, style.IsAbove ? distance : -distance) };
        list.Add(parent);
        return parent;
    }
}
