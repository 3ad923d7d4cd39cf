using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Stretches only the middle of a sprite when its thing grows. The borders keep their size.</summary>
public sealed class SpriteExpand : Trait
{
    private Vector2[] _corners = []; // corners of the sprite: lower left, lower right, upper left, upper right
    private Vector2[] _uvs = [];
    private BaseSprite? _sprite;

    /// <summary>Area of the sprite that is stretched, as shares of the sprite's size from 0 to 1.</summary>
    public Rect MarginRate { get; set; } = new(0.1f, 0.1f, 0.8f, 0.8f);

    /// <summary>Area of the picture that is shown, as shares of its size from 0 to 1.</summary>
    public Rect UvRate { get; set; } = new(0, 0, 1, 1);

    /// <summary>Takes the sprite's current mesh as the unstretched one. Call this again after changing the sprite.</summary>
    public void Init()
    {
        _sprite = Thing.Find<BaseSprite>();
        if (_sprite?.Mesh is not { Vertices.Length: 4, Uv: { } uv } mesh) return;
        (_corners, _uvs) = (mesh.Vertices, uv);
        Commit();
    }

    /// <summary>Call this after changing the size of the thing.</summary>
    public void Commit()
    {
        if (_sprite is null || _corners.Length == 0) return;
        var size = Vector2.Abs(Thing.Scale);
        var (left, bottom) = (MarginRate.X, MarginRate.Y);
        var (right, top) = (1 - MarginRate.Right, 1 - MarginRate.Top);
        var (vertices, uv) = (new Vector2[16], new Vector2[16]);
        ReadOnlySpan<float> x = [0, left / size.X, 1 - right / size.X, 1], y = [0, bottom / size.Y, 1 - top / size.Y, 1];
        ReadOnlySpan<float> u = [0, left, 1 - right, 1], v = [0, bottom, 1 - top, 1];
        for (var i = 0; i < 16; i++)
        {
            vertices[i] = Between(_corners, new(x[i % 4], y[i / 4]));
            uv[i] = Between(_uvs, new(UvRate.X + u[i % 4] * UvRate.Width, UvRate.Y + v[i / 4] * UvRate.Height));
        }
        _sprite.Mesh = new(vertices, Triangles) { Uv = uv };
    }

    protected override void OnStarted() => Init();

    private static readonly int[] Triangles =
    [
        .. Enumerable.Range(0, 9).Select(cell => cell / 3 * 4 + cell % 3)
            .SelectMany(first => new[] { first, first + 4, first + 5, first, first + 5, first + 1 }),
    ];

    private static Vector2 Between(Vector2[] corners, Vector2 share) =>
        Vector2.Lerp(Vector2.Lerp(corners[0], corners[1], share.X), Vector2.Lerp(corners[2], corners[3], share.X), share.Y);
}
