namespace Coppermere.OldToolkit;

/// <summary>Shows a mesh with a picture on it or in plain colors.</summary>
public class MeshHolder(Mesh? mesh = null, Picture? picture = null) : Drawable
{
    public virtual Mesh? Mesh { get; set; } = mesh;

    /// <summary>Picture on the mesh; null means plain white.</summary>
    public virtual Picture? Picture { get; set; } = picture;

    protected override void Draw(Painter painter) => Mesh?.Draw(painter, Picture ?? World.Pictures.Plain, Thing.ToWorld, IsGray ? Tint.ToGray() : Tint);
}
