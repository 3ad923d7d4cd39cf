using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Shows a sprite of a collection. Subclasses build other meshes for it.</summary>
public class BaseSprite(SpriteCollectionData collection, string name) : MeshHolder
{
    private Mesh? _mesh;
    private int _spriteId = collection.GetSpriteIdByName(name);
    private Vector2 _scale = Vector2.One;

    public SpriteCollectionData Collection => collection;

    public int SpriteId
    {
        get => _spriteId;
        set
        {
            _spriteId = value;
            Rebuild();
        }
    }

    /// <summary>Scales the picture itself, independently of the thing.</summary>
    public Vector2 Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            Rebuild();
        }
    }

    public SpriteDefinition Definition => collection[_spriteId];

    public override Picture? Picture => Definition.Picture;

    /// <summary>Setting it replaces the sprite's mesh until the sprite or its scale changes.</summary>
    public override Mesh? Mesh
    {
        get => _mesh ??= MakeMesh();
        set => _mesh = value;
    }

    public void SetSprite(string spriteName) => SpriteId = collection.GetSpriteIdByName(spriteName);

    protected void Rebuild() => _mesh = null;

    protected virtual Mesh MakeMesh() =>
        new(Array.ConvertAll(Definition.Positions, corner => corner * Scale), SpriteDefinition.Indices) { Uv = Definition.Uvs };
}
