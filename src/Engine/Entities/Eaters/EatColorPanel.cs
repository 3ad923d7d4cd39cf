namespace Dovudaz;

/// <summary>A panel that eats one piece of its color and then turns into a line piece of that color.</summary>
public class EatColorPanel(ColorIndex color) : BaseEatColorEntity(EntityIndex.EAT_COLOR_PIECE, Layer.PANEL, color,
    EntityRules.PreventSplashHit | EntityRules.IsExcludePiece,
    [EntityIndex.NORMAL_PIECE, EntityIndex.CHAMELEON_PIECE, EntityIndex.ABSORBED_COLOR_PIECE])
{
    private bool _didEat;

    public override void Validate(Tile tile, IPlayGameController controller)
    {
        foreach (var source in tile.GravityRiseDirectionTiles)
        {
            if (!CanEat(source)) continue;

            _didEat = true;
            Eat(controller, source, tile).Forget();
            return;
        }
    }

    protected override bool CanEat(Tile dropFromTile) => !_didEat && base.CanEat(dropFromTile);

    private async Task Eat(IPlayGameController controller, Tile source, Tile tile)
    {
        tile.Lock();
        try
        {
            await Swallow(controller, source, tile);
            var direction = controller.Random.Next(0, 2) == 0 ? LineDirection.HORIZONTAL : LineDirection.VERTICAL;
            if (controller.CreateEntity<LinePiece>(EntityIndex.LINE_PIECE) is { } line)
            {
                (line.Color, line.LineDirection) = (Color, direction);
                Ability = new CreateEntityAbility(line);
            }

            await tile.DestroyEntityWithAbilityAsync(controller, this, HitType.NONE);
        }
        finally
        {
            tile.Unlock();
        }
    }
}
