using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

public sealed class Pictures
{
    /// <summary>Suffix for the name of a picture's gray version.</summary>
    public const string GraySuffix = "@grey";

    private readonly Dictionary<string, Picture> _pictures = [];
    private readonly HashSet<string> _missing = [];
    private readonly Dictionary<AtlasFile, Texture[]> _atlases = [];
    private readonly List<Texture> _pages = [];
    private Picture? _placeholder;
    private Picture? _plain;

    public IEnumerable<string> Names => _pictures.Keys.Order(StringComparer.Ordinal);

    /// <summary>Textures that always stay on the graphics card, in low resolution while they aren't visible.</summary>
    public IReadOnlyList<Texture> Pages => _pages;

    /// <summary>Textures that will be drawn soon, for the backend to load.</summary>
    public Queue<Texture> PreloadQueue { get; } = new();

    /// <summary>Textures are loaded in the background. Code that can show something else in the meantime doesn't have to wait for them.</summary>
    public bool LoadInBackground { get; set; }

    /// <summary>Increases when the game moves to another screen. The backend then soon releases the textures that are no longer visible.</summary>
    public int SceneChangeCount { get; private set; }

    /// <summary>Returns the largest factor by which the pictures of an atlas are enlarged, given the atlas name.</summary>
    public Func<string, float> GetMaxScale { get; set; } = _ => 1;

    /// <summary>Placeholder for missing pictures: a pink and white checkerboard.</summary>
    public Picture Placeholder => _placeholder ??= Checkerboard();

    /// <summary>Plain white, to be stretched and tinted.</summary>
    public Picture Plain => _plain ??= PlainWhite();

    /// <summary>Returns the picture, or <see cref="Placeholder"/> if there is none. Logs each missing name once.</summary>
    public Picture this[string name]
    {
        get
        {
            if (Find(name) is { } picture) return picture;
            if (_missing.Add(name)) Debugger.Error($"CANNOT FIND SPRITE: {name}");
            return Placeholder;
        }
    }

    public Picture? Find(string name) => _pictures.GetValueOrDefault(name);

    /// <summary>
    /// Loads pictures in the background that will be visible soon, and keeps them loaded while this is called every frame.
    /// Other pictures are loaded when they are drawn, which causes a short stutter.
    /// </summary>
    /// <returns>Whether all of them are ready.</returns>
    public bool Preload(params ReadOnlySpan<string> names)
    {
        var areReady = true;
        foreach (var name in names)
        {
            if (Find(name) is not { Texture: var texture }) continue;
            texture.IsNeededSoon = true;
            if (texture.IsReady) continue;
            areReady = false;
            if (!PreloadQueue.Contains(texture)) PreloadQueue.Enqueue(texture);
        }
        return areReady;
    }

    public void NotifySceneChange() => SceneChangeCount++;

    public void Add(Picture picture) => _pictures[picture.Name] = picture;

    public void AddAtlas(AtlasFile atlas)
    {
        var pixelsPerUnit = atlas.Pictures.ToLookup(picture => picture.Page, picture => picture.Pixels.Width / picture.Inset.Width);
        var basePictures = new Dictionary<int, (Texture Texture, Recoloring Colors)>(); // by page index: the picture on which this page is drawn, if any
        void Read(int page, Span<byte> pixels)
        {
            if (atlas.Pages[page].IsAlwaysLoaded) atlas.ReadPage(page, pixels);
            else atlas.ReadPageOrPlaceholder(page, pixels);
            if (!basePictures.TryGetValue(page, out var basePicture)) return;
            var buffer = PixelBuffers.Take(pixels.Length);
            var basePixels = buffer.AsSpan(0, pixels.Length);
            basePicture.Texture.Read(basePixels);
            basePicture.Colors.DrawOver(pixels, basePixels);
            PixelBuffers.Return(buffer);
        }

        var textures = atlas.Pages.Select((page, index) => new Texture(page.Width, page.Height, pixels => Read(index, pixels))
        {
            NeedsMipmaps = true,
            IsOnDemand = !page.IsAlwaysLoaded,
            PixelsPerUnit = pixelsPerUnit[index].DefaultIfEmpty(1).Min(),
            GetMaxScale = () => GetMaxScale(atlas.Name),
        }).ToArray();
        _atlases[atlas] = textures;
        _pages.AddRange(textures.Where(texture => !texture.IsOnDemand));
        foreach (var picture in atlas.Pictures)
        {
            var texture = textures[picture.Page];
            var (x, y, width, height) = picture.Pixels;
            var source = new Rect(x / texture.Width, y / texture.Height, width / texture.Width, height / texture.Height);
            var colors = picture.BasePicture is { } basePicture ? new Recoloring(basePicture.Changes) : null;
            Add(new(picture.Name, texture, source, picture.Size, picture.Inset)
            {
                Border = picture.Border,
                MarkedPoints = picture.MarkedPoints,
                Recoloring = colors,
            });
        }
        foreach (var picture in atlas.Pictures)
        {
            if (picture.BasePicture is { } basePicture && Find(basePicture.Name) is { } found)
                basePictures[picture.Page] = (found.Texture, this[picture.Name].Recoloring!);
        }
        foreach (var picture in atlas.Pictures)
            if (Find(picture.Name + GraySuffix) is { } gray) this[picture.Name].Gray = gray;
    }

    /// <summary>Removes the pictures of an atlas. Those still shown somewhere remain usable.</summary>
    public void RemoveAtlas(AtlasFile atlas)
    {
        if (!_atlases.Remove(atlas, out var textures)) return;
        _pages.RemoveAll(textures.Contains);
        foreach (var picture in _pictures.Values.Where(picture => textures.Contains(picture.Texture)).ToArray()) _pictures.Remove(picture.Name);
    }

    public void AddFolder(string folder)
    {
        foreach (var atlas in AtlasFile.ReadAll(folder)) AddAtlas(atlas);
    }

    private static Picture PlainWhite()
    {
        var texture = new Texture(1, 1);
        texture.Pixels.Fill(255);
        return Picture.Of("plain", texture);
    }

    private static Picture Checkerboard()
    {
        const int size = 64;
        var texture = new Texture(size, size);
        for (var i = 0; i < size * size; i++)
        {
            var isPink = (i % size / 16 + i / size / 16) % 2 == 0;
            texture.Pixels[i * 4] = texture.Pixels[i * 4 + 2] = texture.Pixels[i * 4 + 3] = 255;
            texture.Pixels[i * 4 + 1] = isPink ? (byte)0 : (byte)255;
        }
        return Picture.Of("missing", texture);
    }
}
