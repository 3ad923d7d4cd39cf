namespace VelModule.SpriteRoot;

/// <summary>Sprites by name and ID, on texture pages that may be stored as WebP images.</summary>
public sealed class SpriteCollectionData
{
    private readonly Texture?[] _pages;
    private readonly SpriteDefinition[] _sprites;

    /// <param name="pictures">Position of each sprite on the pages.</param>
    /// <param name="pages">Finished textures. If there are any, the WebP images are ignored.</param>
    /// <param name="webpTextures">Encoded images of the pages, in their order.</param>
    /// <param name="mipmaps">Set this if the pages are often drawn much smaller than their size.</param>
    public SpriteCollectionData(IReadOnlyList<AtlasPicture> pictures, IReadOnlyList<Texture> pages, IReadOnlyList<byte[]> webpTextures, bool mipmaps = true)
    {
        _pages = pages.Count > 0 ? [.. pages] : [.. webpTextures.Select(data => CreateTexture2DFromWebP?.Invoke(data, mipmaps))];
        _sprites = [.. pictures.Select(picture => SpriteDefinition.Of(MakePicture(picture)))];
        Debugger.Assert(webpTextures.Count == 0 || pages.Count > 0 || CreateTexture2DFromWebP is not null,
            "There is no decoder for the WebP pages of a sprite collection.");
    }

    private SpriteCollectionData(IEnumerable<Picture> pictures)
    {
        _pages = [];
        _sprites = [.. pictures.Select(SpriteDefinition.Of)];
    }

    /// <summary>Decodes a WebP image. Returns null if it can't be read.</summary>
    public static event Func<byte[], bool, Texture?>? CreateTexture2DFromWebP;

    /// <summary>Null for pages that couldn't be read. Their sprites are invisible.</summary>
    public IReadOnlyList<Texture?> Pages => _pages;

    public SpriteDefinition this[int id] => _sprites[id];

    /// <summary>Creates a collection from pictures that the stage has loaded already.</summary>
    public static SpriteCollectionData Of(params ReadOnlySpan<string> names) => new(names.ToArray().Select(name => World.Current.Pictures[name]));

    /// <returns>-1 if there is no such sprite.</returns>
    public int GetSpriteIdByName(string name) => Array.FindIndex(_sprites, sprite => sprite.Name == name);

    private Picture MakePicture(AtlasPicture picture)
    {
        var page = _pages[picture.Page] ?? new(1, 1);
        var (x, y, width, height) = picture.Pixels;
        return new(picture.Name, page, new(x / page.Width, y / page.Height, width / page.Width, height / page.Height), picture.Size, picture.Inset)
        {
            Border = picture.Border,
        };
    }
}
