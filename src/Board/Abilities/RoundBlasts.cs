namespace Custom;

/// <summary>Animations of abilities that hit tiles in rings, from the center outwards.</summary>
internal static class RoundBlasts
{
    private const int BigRange = 3;
    private const float MinBombScale = 0.5f;
    private const float MeetingSeconds = 0.2f;
    private const float RainbowsSeconds = 1.6f; // time from the merge of two rainbow fruits to their explosion

    public static Task ShowBomb(Blast blast)
    {
        var ability = (RemoveRhombusBombWithSpreadAbility)blast.Ability;
        if (FruitColor.Of(ability.Color) is { } color) DrawBomb(blast, $"CrashBomb{color.Name}{(ability.ExplosionRange == BigRange ? "Big" : "")}");
        if (ability.ExplosionRange >= BigRange) blast.ShakeBoardAndUI();
        return blast.RunOutwards(PushRim);

        // Pushes only neighbors outside the explosion, away from its center.
        void PushRim(Tile tile)
        {
            foreach (var neighbor in tile.AdjacentTiles)
                if (!blast.Tiles.Contains(neighbor)) neighbor.DoShockWaveMove(blast.View, blast.Origin, blast.Origin.DistanceTo(tile) + 1);
        }
    }

    public static async Task ShowHitAll(Blast blast)
    {
        if (blast.Ability is CustomHitAllAbility { CustomType: CustomHitAllAbility.Type.RAINBOW_DOUBLE }) await ChargeRainbows(blast);
        await blast.RunOutwards();
    }

    // Draws an explosion. The more others of its color are visible, the smaller it is: a board full of large ones would be too bright.
    private static void DrawBomb(Blast blast, string effect)
    {
        var others = Pool.GetUsingItems(effect).Count;
        if (blast.PlayEffect(effect, blast.Origin) is { } bomb) bomb.Thing.Scale = new(Math.Max(MinBombScale, 1 - others * 0.08f));
    }

    private static async Task ChargeRainbows(Blast blast)
    {
        var other = blast.Targets.FirstOrDefault(tile => tile != blast.Origin, blast.Origin);
        blast.PlayEffect("RainbowRainbow", blast.Origin)?.Thing.SlideTo(
            (blast.View.GetTilePosition(blast.Origin) + blast.View.GetTilePosition(other)) / 2, MeetingSeconds);
        blast.PlaySound("combine_rainbow_rainbow");
        await blast.Delay(RainbowsSeconds);
        blast.ShakeBoardAndUI();
    }
}
