namespace Dovudaz;

/// <summary>A large piece with a list of colors, which can contain a color several times. A hit by an adjacent match removes its color once.</summary>
public abstract class BaseCollectColorPiece(EntityIndex index, IReadOnlyCollection<string> colorNames, int width, int height)
    : EntityWithRect<ColorListAndRectParameter>(index, Layer.PIECE, new()
    {
        Colors = [.. colorNames.Select(_ => true)],
        ColorIndices = [.. Enumerable.Range(0, colorNames.Count)],
        Width = width,
        Height = height,
    }, EntityRules.PreventMove | EntityRules.PreventSendSplashHit | EntityRules.RefusePiece | EntityRules.PreventSpread,
        HitTypes.MatchOrRainbow), IDurability
{
    public int Durability => Colors.Count;

    /// <summary>Names of all colors that it can collect.</summary>
    public IReadOnlyCollection<string> ColorNames => colorNames;

    /// <summary>Colors that are still missing.</summary>
    protected List<int> Colors => Parameter.ColorIndices ??= [];

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) && hitEntity is IColor colored && Colors.Contains(colored.Color.Value)
            ? RemoveColor(colored.Color.Value)
            : HitResult.NONE;

    protected HitResult RemoveColor(int color)
    {
        Colors.Remove(color);
        return new(Changed: true, Destroyed: Colors.Count == 0, PreventHit: true);
    }
}

/// <summary>A large piece that hits the whole board when it has collected all colors.</summary>
public class CollectColorPiece : BaseCollectColorPiece
{
    public CollectColorPiece(IReadOnlyCollection<string> colorNames, int width, int height)
        : base(EntityIndex.COLLECT_COLOR_PIECE, colorNames, width, height) => Ability = new HitAllAbility();
}

/// <summary>A large blocker with a list of colors. A direct hit removes a random color from the list.</summary>
public class MultiColorBlockerPiece(IReadOnlyCollection<string> colorNames, int width, int height)
    : BaseCollectColorPiece(EntityIndex.MULTI_COLOR_BLOCKER_PIECE, colorNames, width, height)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        Colors.Count == 0 ? HitResult.NONE : RemoveColor(Colors[controller.Random.Next(0, Colors.Count)]);
}
