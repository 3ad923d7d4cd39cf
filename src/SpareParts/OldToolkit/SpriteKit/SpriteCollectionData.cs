namespace VelModule.SpriteRoot;

/// <summary>Sprites by name and by number, on pages that may be stored as WebP pictures.</summary>
public sealed class SpriteCollectionData
{
    private readonly Texture?[] _pages;
    private readonly SpriteDefinition[] _sprites;

    /// <param name="pictures">Where each lies on the pages.</param>
    /// <param name="pages">Pages as they are. If there are any, they are used.</param>
    /// <param name="webpTextures">Otherwise these, in the order of the pages.</param>
    /// <param name="mipmaps">Whether the pages are often drawn much smaller than they are.</param>
    public SpriteCollectionData(IReadOnlyList<AtlasPicture> pictures, IReadOnlyList<Texture> pages, IReadOnlyList<byte[]> webpTextures, bool mipmaps = true)
    {
        _pages = pages.Count > 0 ? [.. pages] : [.. webpTextures.Select(data => CreateTexture2DFromWebP?.Invoke(data, mipmaps))];
        _sprites = [.. pictures.Select(picture => SpriteDefinition.Of(Find(picture)))];
        Debugger.Assert(webpTextures.Count == 0 || pages.Count > 0 || CreateTexture2DFromWebP is not null,
            "Nobody can read the WebP pages of a sprite collection.");
    }

    private SpriteCollectionData(IEnumerable<Picture> pictures)
    {
        _pages = [];
        _sprites = [.. pictures.Select(SpriteDefinition.Of)];
    }

    /// <summary>Reads a WebP picture; null if it can't be read.</summary>
    public static event Func<byte[], bool, Texture?>? CreateTexture2DFromWebP;

    /// <summary>Null where a page couldn't be read: what lies on it isn't seen.</summary>
    public IReadOnlyList<Texture?> Pages => _pages;

    public SpriteDefinition this[int id] => _sprites[id];

    /// <summary>Pictures that the stage has already.</summary>
    public static SpriteCollectionData Of(params ReadOnlySpan<string> names) => new(names.ToArray().Select(name => World.Current.Pictures[name]));

    /// <returns>-1 if there is none.</returns>
    public int GetSpriteIdByName(string name) => Array.FindIndex(_sprites, sprite => sprite.Name == name);

    private Picture Find(AtlasPicture picture)
    {
        var page = _pages[picture.Page] ?? new(1, 1);
        var (x, y, width, height) = picture.Pixels;
        return new(picture.Name, page, new(x / page.Width, y / page.Height, width / page.Width, height / page.Height), picture.Size, picture.Inset)
        {
            Border = picture.Border,
        };
    }
}
