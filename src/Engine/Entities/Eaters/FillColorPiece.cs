namespace Dovudaz;

/// <summary>A blocker that eats pieces from the tile above. When it is full, it hits all pieces of its color.</summary>
public class FillColorPiece : BaseEatColorEntity, IDurability
{
    public FillColorPiece(ColorIndex color) : base(EntityIndex.FILL_COLOR_PIECE, Layer.PIECE, color, EntityRules.PreventSwap,
    [
        EntityIndex.NORMAL_PIECE, EntityIndex.TIME_BOMB_PIECE, EntityIndex.MYSTERY_PIECE, EntityIndex.CLIMBER_PIECE,
        EntityIndex.FOLLOWER_SENDER_PIECE, EntityIndex.CHAMELEON_PIECE, EntityIndex.ABSORBED_COLOR_PIECE,
    ]) => Durability = DURABILITY_MAX;

    /// <summary>Number of pieces that must be eaten until it is full.</summary>
    public virtual int DURABILITY_MAX => 3;

    /// <summary>Number of pieces that still fit in. Levels don't store it.</summary>
    public int Durability { get; private set; }

    /// <summary>Returns a copy that is full after one more piece.</summary>
    public FillColorPiece AlmostFilled()
    {
        var copy = (FillColorPiece)Clone();
        copy.Durability = 1;
        return copy;
    }

    public override void Validate(Tile tile, IPlayGameController controller)
    {
        if (Durability < 1 || tile.Up is not { } upper || !CanEat(upper)) return;

        Durability--;
        Eat(controller, upper, tile, isFull: Durability < 1).Forget();
    }

    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new HitSameColorAbility { Color = Color };

    private async Task Eat(IPlayGameController controller, Tile upper, Tile tile, bool isFull)
    {
        tile.Lock();
        try
        {
            await Swallow(controller, upper, tile);
            if (controller.View is { } view) await view.OnHitEntity(tile, this, HitType.ABILITY);
            if (isFull) await tile.DestroyEntityWithAbilityAsync(controller, this, HitType.NONE);
        }
        finally
        {
            tile.Unlock();
        }
    }
}
