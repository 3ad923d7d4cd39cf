namespace VelModule.SpriteRoot;

/// <summary>Page of level buttons in rows and columns.</summary>
public sealed class PackagePage : Trait
{
    private readonly List<Thing> _levels = [];

    public IReadOnlyList<Thing> Levels => _levels;

    public int PackageWidth { get; private set; }

    public int PackageHeight { get; private set; }

    /// <summary>Level button by its index on the page; null if there is no such button.</summary>
    public Thing? this[int index] => index < _levels.Count ? _levels[index] : null;

    /// <summary>Arranges the buttons around the middle of the page and creates those that are missing.</summary>
    public void Reset(UIScrollPage scrollPage)
    {
        (PackageWidth, PackageHeight) = (scrollPage.PackageWidth, scrollPage.PackageHeight);
        var (count, step) = (new Vector2(PackageWidth, PackageHeight), scrollPage.LevelSize + scrollPage.PackageMargin);
        var first = new Vector2(-1, 1) * (count - Vector2.One) * step / 2 + scrollPage.PackageOffset;
        for (var i = 0; i < PackageWidth * PackageHeight; i++)
        {
            if (i == _levels.Count) _levels.Add(scrollPage.LevelPrefab!.Make(Thing));
            _levels[i].Position = first + new Vector2(i % PackageWidth, -(i / PackageWidth)) * step;
            _levels[i].Depth = -1;
        }
    }
}
