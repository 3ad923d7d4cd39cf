using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>
/// Shows only a share of the sprite on the same thing. Meant for sprites that consist of a single quad: if there are several, each is cut
/// by itself.
/// </summary>
public sealed class SpriteProgress : Trait
{
    private BaseSprite? _sprite;
    private Mesh? _fullMesh;

    /// <summary>Direction in which the visible part grows: to the right, or upwards.</summary>
    public enum eSTYLE { eLANDSCAPE, ePORTRATE }

    public eSTYLE Style { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 10;

    public float Value { get; set; } = 10;

    /// <summary>Call this after changing the style or one of the three values.</summary>
    public void Commit()
    {
        if (Max == Min || _sprite is null || _fullMesh is not { Uv: { } fullUv }) return;
        var share = Math.Clamp((Value - Min) / (Max - Min), 0, 1);
        var (vertices, uv) = (_fullMesh.Vertices.ToArray(), fullUv.ToArray());
        // Moves the far side of each quad: its right corners, or its upper ones.
        ReadOnlySpan<(int Near, int Far)> sides = Style == eSTYLE.eLANDSCAPE ? [(0, 1), (2, 3)] : [(0, 2), (1, 3)];
        for (var quad = 0; quad + 4 <= vertices.Length; quad += 4)
        {
            foreach (var (near, far) in sides)
            {
                vertices[quad + far] = Vector2.Lerp(vertices[quad + near], vertices[quad + far], share);
                uv[quad + far] = Vector2.Lerp(uv[quad + near], uv[quad + far], share);
            }
        }
        _sprite.Mesh = new(vertices, _fullMesh.Triangles) { Uv = uv, Colors = _fullMesh.Colors };
    }

    protected override void OnStarted()
    {
        _sprite = Thing.Find<BaseSprite>();
        _fullMesh = _sprite?.Mesh;
        Commit();
    }
}
