namespace Custom;

/// <summary>Pancake with a face. Its griddle is stretched over all tiles of the pancake; the face keeps its proportions.</summary>
public sealed class PancakeView : CustomEntityView
{
    private const float FaceScalePerTile = 50f / 112; // scale of the face per tile of the pancake's shorter side
    private const float ToolScale = 0.5f;
    private const float StartledSeconds = 0.5f;

    private readonly Image _griddle = new() { TakesTouches = false, Order = -1 };
    private readonly Thing _center;

    public PancakeView() => Body.Thing.Add(_center = new("center", new Box(0, 0), _griddle));

    public override async Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        Body.Jolt(0.06f, -0.06f);
        PlayEffect("PancakeHit");
        ShowFace("pancake_face_hit");
        await Wait.Seconds(StartledSeconds, WhileLive);
        ShowFace("pancake_face");
    }

    protected override void Redraw()
    {
        base.Redraw();
        if (Entity is not Pancake { Width: var width, Height: var height }) return;
        var tile = Board?.TileSize ?? new(76, 84);
        _griddle.Picture = World.Pictures["pancake"];
        _center.Box!.Size = new Vector2(width, height) * tile;
        Body[0].Thing.Scale = new(Picture.PerWorldUnit * FaceScalePerTile * Math.Min(width, height));
        Body[0].Thing.Position = new(0, 4);
        if (DrawMode == DrawMode.EDITOR_FOR_PLACEMENT) Body.Thing.Scale = new(ToolScale);
    }

    private void ShowFace(string picture) => Body[0].Sprite.Picture = World.Pictures[picture];
}
