using VelModule.TWPool;

namespace Custom;

/// <summary>Animates rewards that fly to their counter.</summary>
public static class GainItemHelper
{
    private const float Radius = 1.5f; // radius of the circle in which the items spread, in world units

    /// <summary>
    /// Spreads several items in a circle, makes them fly to one place and returns them to their pool. Completes when the last one
    /// has landed.
    /// </summary>
    /// <param name="start">Position of the puff from which the items appear, in the world.</param>
    /// <param name="destination">Position in the world.</param>
    /// <param name="items">Things from the pool that are on the stage already.</param>
    /// <param name="count">Value of all items together.</param>
    /// <param name="onFirst">Called when the first item lands.</param>
    /// <param name="progress">Called when an item lands, with the value of all items that have landed.</param>
    /// <param name="sound">Played each time an item lands.</param>
    public static async Task AnimateGainManyItem(
        Vector2 start, Vector2 destination, IReadOnlyList<Thing> items, int count, Action? onFirst = null, Action<int>? progress = null, string? sound = null)
    {
        EffectHandler.CreateEffect("WinStreakAppear", position: start);
        if (items.Count > 1) await Task.WhenAll(items.Select((item, i) => item.SlideToWorld(item.WorldPosition + OffsetOf(i), 0.2f).Ended));
        var landed = 0;
        await Task.WhenAll(items.Select(Fly));

        Vector2 OffsetOf(int item)
        {
            var (x, y) = MathF.SinCos(2 * MathF.PI * item / items.Count);
            return Radius * new Vector2(x, y);
        }

        async Task Fly(Thing item)
        {
            await new Sequence()
                .At(1.2f, item.ScaleTo(1.5f, 0.6f))
                .At(1 + Random.Shared.NextSingle() / 2, item.SlideToWorld(destination, 0.8f).With(Ease.InBack));
            if (!item.IsLive) return; // the item was destroyed with its screen, so it never lands
            if (landed++ == 0) onFirst?.Invoke();
            progress?.Invoke((int)MathF.Round((float)count / items.Count * landed));
            if (sound is not null) item.World.Sounds.Play(sound);
            Pool.Abandon(item);
        }
    }
}
