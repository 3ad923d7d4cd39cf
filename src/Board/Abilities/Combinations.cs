namespace Custom;

/// <summary>
/// Animation of two merged special pieces before their explosion. They circle around each other, grow, and stand still for a
/// moment at the end.
/// </summary>
internal static class Combinations
{
    private const float WhirlRadius = 58;
    private const float Hold = 0.15f; // share of the animation, at its end, during which the pieces stand still
    private const float BombsWhirl = 0.3f; // seconds until two bombs have merged

    /// <param name="origins">Tiles whose pieces have moved to the destination.</param>
    /// <param name="dest">Tile of the explosion.</param>
    /// <param name="ability">Ability that the merge has created. For most abilities, this method shows nothing.</param>
    public static async Task Show(PlayGameView view, IReadOnlyList<Tile> origins, Tile dest, Ability ability)
    {
        if (origins is not [var first, ..]) return;
        if (ability is not (RemoveWideCrossWithSpreadAbility or RemoveRhombusBombWithSpreadAbility or RemoveWideDiagonalCrossAbility)) return;

        Play("CombineItem");
        Play("CombineLight");
        view.World.Sounds.Play("bigfirerocket");
        var tuning = GameParametersManager.Instance;
        var stop = view.Controller.CancellationToken;
        var pieces = origins.Append(dest).Distinct().Select((tile, number) => (Tile: tile, Phase: number)).ToArray();
        if (ability is not RemoveRhombusBombWithSpreadAbility)
        {
            await WhirlAll(tuning.WhirlSeconds, rounds: 4, Hold);
            return;
        }

        var color = FruitColor.NameOf(first.GetColor());
        WhirlAll(BombsWhirl, rounds: 1, hold: 0).Forget();
        await view.World.Waits.Seconds(BombsWhirl, stop);
        Play("BombBombCombine" + color);
        foreach (var (tile, _) in pieces) PieceOn(tile)?.Shrink(0.1f).Forget();
        await view.World.Waits.Seconds(tuning.BombBombSeconds - BombsWhirl, stop);
        view.World.Sounds.Play("bombbomb");

        Task WhirlAll(float seconds, float rounds, float hold) => Task.WhenAll(pieces.Select(piece => Whirl(
            PieceOn(piece.Tile), view.GetTilePosition(dest) - view.GetTilePosition(piece.Tile), piece.Phase * MathF.Tau / pieces.Length,
            seconds, rounds, hold)));

        EntityView? PieceOn(Tile tile) => view.GetTileView(tile)?.GetEntityView(Layer.PIECE);

        void Play(string name) => EffectHandler.CreateEffect(name, view.CameraOffset, view.GetTilePosition(dest));
    }

    // Moves the piece around the center, faster and faster, and finally into it.
    private static Task Whirl(EntityView? piece, Vector2 middle, float phase, float seconds, float rounds, float hold)
    {
        if (piece is null) return Task.CompletedTask;
        piece.ResetRenderers("GameEffect", default);
        return piece.Thing.Run(0, 1, seconds, share =>
        {
            var progress = Math.Min(1, share / (1 - hold));
            var (sin, cos) = MathF.SinCos(phase + progress * progress * rounds * MathF.Tau);
            piece.Thing.Position = middle + new Vector2(cos, sin) * (WhirlRadius * MathF.Sin(progress * MathF.PI));
            piece.Thing.Scale = new(1 + 1.1f * progress * progress);
        }).With(Ease.Linear).Ended;
    }
}
