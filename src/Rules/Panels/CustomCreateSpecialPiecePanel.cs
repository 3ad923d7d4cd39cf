namespace Custom;

/// <summary>
/// A panel that creates bombs, line pieces or crosses: each entry of <see cref="IGameInitializer.SpecialPieceEntities"/> with equal probability.
/// Ignores the level's settings.
/// </summary>
public sealed class CustomCreateSpecialPiecePanel(IReadOnlyList<CreatorDetail> specialPieces) : CreateSpecialPiecePanel(specialPieces, Weight)
{
    private const int Weight = 100;

    public override void OnCreateAfterLoad(IGameController controller, Tile tile) => SetParameter(new MysteryParameter
    {
        GeneratableEntities = [.. controller.Initializer.SpecialPieceEntities.Select(detail => new MysteryProbability(detail.Entity, Weight))],
    });
}
