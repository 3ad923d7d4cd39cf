namespace Custom;

/// <summary>What two special pieces do together before their blast.</summary>
internal static class Combinations
{
    private const float BombsSeconds = 0.55f;
    private const float WhirlSeconds = 0.6f;
    private const float WhirlRadius = 46;
    private const float Rounds = 3;

    /// <param name="origins">Whose pieces have gone to the destination.</param>
    /// <param name="dest">The tile where the blast will be.</param>
    /// <param name="ability">Some have nothing to show here.</param>
    public static async Task Show(PlayGameView view, IReadOnlyList<Tile> origins, Tile dest, Ability ability)
    {
        if (origins is not [var first, ..]) return;
        if (ability is not (RemoveWideCrossWithSpreadAbility or RemoveRhombusBombWithSpreadAbility or RemoveWideDiagonalCrossAbility)) return;

        Play("CombineItem");
        view.World.Sounds.Play("bigfirerocket");
        var pieces = origins.Append(dest).Distinct().ToArray();
        if (ability is RemoveRhombusBombWithSpreadAbility)
        {
            Play("BombBombCombine" + FruitColor.NameOf(first.GetColor()));
            foreach (var tile in pieces) PieceOn(tile)?.Shrink(0.1f).Forget();
            await view.World.Waits.Seconds(BombsSeconds, view.Controller.CancellationToken);
            view.World.Sounds.Play("bombbomb");
            return;
        }

        await Task.WhenAll(pieces.Select((tile, number) =>
            Whirl(PieceOn(tile), view.GetTilePosition(dest) - view.GetTilePosition(tile), number * MathF.Tau / pieces.Length)));

        EntityView? PieceOn(Tile tile) => view.GetTileView(tile)?.GetEntityView(Layer.PIECE);

        void Play(string name) => EffectHandler.CreateEffect(name, view.CameraOffset, view.GetTilePosition(dest));
    }

    // Round the middle ever faster, and into it.
    private static Task Whirl(EntityView? piece, Vector2 middle, float phase)
    {
        if (piece is null) return Task.CompletedTask;
        piece.ResetRenderers("GameEffect", default);
        return piece.Thing.Run(0, 1, WhirlSeconds, share =>
        {
            var (sin, cos) = MathF.SinCos(phase + share * share * Rounds * MathF.Tau);
            piece.Thing.Position = middle + new Vector2(cos, sin) * (WhirlRadius * MathF.Sin(share * MathF.PI));
            piece.Thing.Scale = new(1 + 0.4f * share);
        }).With(Ease.Linear).Ended;
    }
}
