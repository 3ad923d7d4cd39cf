namespace Custom;

/// <summary>A pancake on a griddle that is as large as its tiles. Its face stays as it is.</summary>
public sealed class PancakeView : CustomEntityView
{
    private const float FaceOfTile = 50f / 112; // the share of its natural size for each tile of the shorter side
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
        Body[0].Thing.Scale = new(Picture.PerWorldUnit * FaceOfTile * Math.Min(width, height));
        Body[0].Thing.Position = new(0, 4);
        if (DrawMode == DrawMode.EDITOR_FOR_PLACEMENT) Body.Thing.Scale = new(ToolScale);
    }

    private void ShowFace(string picture) => Body[0].Sprite.Picture = World.Pictures[picture];
}
