using VelModule.TWPool;

namespace Custom;

/// <summary>Rewards that fly to where they are counted.</summary>
public static class GainItemHelper
{
    private const float Radius = 1.5f; // of the circle, in the world

    /// <summary>
    /// Several items of one reward spread in a circle, fly to one place and go back to their pool. Ends when the last one has landed.
    /// </summary>
    /// <param name="start">They come out of a puff there, in the world.</param>
    /// <param name="destination">In the world.</param>
    /// <param name="items">Lent by the pool, and on the stage.</param>
    /// <param name="count">What they are worth together.</param>
    /// <param name="onFirst">Called when the first one lands.</param>
    /// <param name="progress">Told with each that lands how much has arrived by then.</param>
    /// <param name="sound">Of each landing.</param>
    public static async Task AnimateGainManyItem(
        Vector2 start, Vector2 destination, IReadOnlyList<Thing> items, int count, Action? onFirst = null, Action<int>? progress = null, string? sound = null)
    {
        EffectHandler.CreateEffect("WinStreakAppear", position: start);
        if (items.Count > 1) await Task.WhenAll(items.Select((item, i) => item.SlideToWorld(item.WorldPosition + PlaceOf(i), 0.2f).Ended));
        var landed = 0;
        await Task.WhenAll(items.Select(Fly));

        Vector2 PlaceOf(int item)
        {
            var (x, y) = MathF.SinCos(2 * MathF.PI * item / items.Count);
            return Radius * new Vector2(x, y);
        }

        async Task Fly(Thing item)
        {
            await new Sequence()
                .At(1.2f, item.ScaleTo(1.5f, 0.6f))
                .At(1 + Random.Shared.NextSingle() / 2, item.SlideToWorld(destination, 0.8f).With(Ease.InBack));
            if (!item.IsLive) return; // its screen has gone
            if (landed++ == 0) onFirst?.Invoke();
            progress?.Invoke((int)MathF.Round((float)count / items.Count * landed));
            if (sound is not null) item.World.Sounds.Play(sound);
            Pool.Abandon(item);
        }
    }
}
