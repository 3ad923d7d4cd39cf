namespace Custom;

/// <summary>Animations of abilities that hit all pieces of a color.</summary>
internal static class ColorBlasts
{
    private const float FlightSeconds = 1;
    private const float Scatter = 50; // max distance in board units between the jar and the start of a drop, to the left or right
    private const float Rise = 250;

    /// <summary>Shows how a full jam jar throws a drop at every piece of its color, or how a wand hits all of them at once.</summary>
    public static async Task ShowJam(Blast blast)
    {
        var ability = (CustomHitSameColorAbility)blast.Ability;
        if (ability.CustomType == CustomHitSameColorAbility.Type.JAMJAR)
        {
            var color = FruitColor.NameOf(ability.Color).ToLowerInvariant();
            var start = blast.View.GetTilePosition(blast.Origin);
            var drops = Array.ConvertAll(blast.Tiles, tile => Throw(start, blast.View.GetTilePosition(tile)));
            try
            {
                await blast.Delay(FlightSeconds);
            }
            finally
            {
                foreach (var drop in drops) drop.End();
            }

            JamDrop Throw(Vector2 from, Vector2 to)
            {
                var drop = ViewFactory.GetFromPool<JamDrop>(JamDrop.Template, blast.View.CameraOffset);
                drop.Fly(color, from + new Vector2(Scatter * (2 * Random.Shared.NextSingle() - 1), 0), Rise, to);
                return drop;
            }
        }

        blast.ReportAll();
    }
}
