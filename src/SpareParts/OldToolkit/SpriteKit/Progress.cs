using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Progress bar made of a sprite. It grows from the left.</summary>
public sealed class Progress(SpriteCollectionData collection, string name) : BaseSprite(collection, name)
{
    private float _percent = 100;
    private bool _isLeftDraw = true;

    /// <summary>Filled part of the bar, from 0 to 100.</summary>
    public float Percent
    {
        get => _percent;
        set
        {
            _percent = value;
            Rebuild();
        }
    }

    /// <summary>Shows the left part of the picture. Otherwise the right part, as if the picture slid in from the left.</summary>
    public bool IsLeftDraw
    {
        get => _isLeftDraw;
        set
        {
            if (_isLeftDraw == value) return;
            _isLeftDraw = value;
            Rebuild();
        }
    }

    protected override Mesh MakeMesh()
    {
        var share = Math.Clamp(Percent / 100, 0, 1);
        var (vertices, uv) = (Array.ConvertAll(Definition.Positions, corner => corner * Scale), Definition.Uvs.ToArray());
        foreach (var (left, right) in (ReadOnlySpan<(int, int)>)[(0, 1), (2, 3)])
        {
            vertices[right] = Vector2.Lerp(vertices[left], vertices[right], share);
            if (IsLeftDraw) uv[right] = Vector2.Lerp(uv[left], uv[right], share);
            else uv[left] = Vector2.Lerp(uv[left], uv[right], 1 - share);
        }
        return new(vertices, SpriteDefinition.Indices) { Uv = uv };
    }
}
