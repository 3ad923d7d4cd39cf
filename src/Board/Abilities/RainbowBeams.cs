namespace Custom;

/// <summary>Rainbow fruit above the board that sends a beam to each tile that it hits.</summary>
internal sealed class RainbowBeams(Blast blast, Tile start)
{
    private const float BurstSeconds = 0.15f; // time after the last hit in which the rainbow fruit shrinks; then pieces can fall into the tiles

    private EntityView? _rainbow;

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    /// <summary>Sends beams row by row, from the top. Each tile is hit shortly after its beam has arrived.</summary>
    public async Task Hit()
    {
        blast.PlaySound("rainbow_hit");
        Appear();
        foreach (var tile in blast.Tiles) tile.LockDrop(); // no piece falls before all beams have arrived: their random times must not influence the game
        try
        {
            List<Task> hits = [];
            foreach (var row in blast.Tiles.GroupBy(tile => tile.Y).OrderByDescending(row => row.Key))
            {
                if (hits.Count > 0) await blast.Delay(Tuning.BeamChargeInterval.Draw());
                hits.AddRange(row.OrderByDescending(tile => tile.X).Select(HitWithBeam));
            }

            await blast.Delay(0.5f); // the rainbow fruit stays for a moment even if it hits nothing
            await Task.WhenAll(hits);
            Disappear(BurstSeconds);
            await blast.Delay(BurstSeconds);
        }
        finally
        {
            foreach (var tile in blast.Tiles) tile.UnlockDrop();
            End();
        }
    }

    /// <summary>Converts each piece to a special piece when its beam arrives. At the end they all explode.</summary>
    public async Task Convert()
    {
        Appear();
        blast.PlaySound("rainbow_hit");
        try
        {
            var allArrived = new TaskCompletionSource();
            foreach (var tile in blast.Tiles) ConvertWithBeam(tile, allArrived.Task).Forget();
            try
            {
                await blast.Delay(Tuning.BeamStartRandomDelay.Max + Tuning.BeamExpandRandomDuration.Max);
                Disappear(Tuning.AfterBeamDelay);
            }
            finally
            {
                allArrived.SetResult();
            }

            await blast.Delay(Tuning.AfterBeamDelay);
            foreach (var tile in blast.Tiles)
                foreach (var neighbor in tile.AdjacentTiles)
                    neighbor.DoShockWaveMove(blast.View, tile, strengthMultiplier: 0.5f);
            if (blast.Tiles[0].Piece is LinePiece or BombPiece or CrossPiece) blast.ShakeBoardAndUI();
            blast.ReportAll();
        }
        finally
        {
            End();
        }
    }

    private async Task HitWithBeam(Tile tile)
    {
        var arrival = Tuning.BeamExpandRandomDuration.Draw();
        var beam = Send(tile, arrival);
        try
        {
            await blast.Delay(arrival + Tuning.AfterBeamDelay);
            blast.Report(tile);
        }
        finally
        {
            Retract(beam).Forget();
        }
    }

    private async Task ConvertWithBeam(Tile tile, Task allArrived)
    {
        await blast.Delay(Tuning.BeamStartRandomDelay.Draw());
        var arrival = Tuning.BeamExpandRandomDuration.Draw();
        var beam = Send(tile, arrival);
        try
        {
            await blast.Delay(arrival);
            if (blast.Ability is RainbowConvertAbility ability && ability.IsConvertTile(tile)) blast.Report(tile);
            await allArrived;
        }
        finally
        {
            Retract(beam).Forget();
        }
    }

    /// <param name="tile">Target of the beam.</param>
    /// <param name="arrival">Seconds until the beam arrives.</param>
    public EffectHandler? Send(Tile tile, float arrival)
    {
        var toTile = blast.View.GetTilePosition(tile) - blast.View.GetTilePosition(start);
        var effect = blast.PlayEffect("RainbowBeam", start, angle: float.RadiansToDegrees(MathF.Atan2(toTile.Y, toTile.X)));
        effect?.Thing.Find<Beam>()?.GrowTo(toTile.Length(), arrival);
        return effect;
    }

    public async Task Retract(EffectHandler? effect)
    {
        if (effect is null) return;
        try
        {
            await blast.Delay(Tuning.BeamDisappearRandomDelay.Draw());
            effect.Thing.Find<Beam>()?.GrowTo(0, Tuning.BeamFadeDuration);
            await blast.Delay(Tuning.BeamFadeDuration);
        }
        finally
        {
            effect.DestroyEffect();
        }
    }

    /// <summary>Shows the rainbow fruit above its tile and starts to rotate it.</summary>
    public void Appear()
    {
        if (blast.View.Controller.CreateEntity(EntityIndex.RAINBOW_PIECE) is not { } rainbow) return;
        _rainbow = blast.View.CreateFlyingView(rainbow, blast.View.GetTilePosition(start));
        _rainbow.ResetRenderers("GameEffect", default);
        _rainbow.Thing.ScaleTo(1.35f, 0.2f).With(Ease.OutBack);
        _rainbow.Thing.TurnBy(1080, 2).With(Ease.InQuad);
    }

    public void Disappear(float seconds) =>
        _rainbow?.Thing.CustomShrink(seconds).Then(() => blast.PlaySound("sfx_rainbow_piece_explode"));

    /// <summary>Removes the rainbow fruit without an animation.</summary>
    public void End()
    {
        if (_rainbow is not null) blast.View.EndFlight(_rainbow);
    }
}
