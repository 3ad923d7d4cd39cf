using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit;

/// <summary>Makes all instances of <see cref="UIItem"/> inside a thing pop up row by row, each time the thing is enabled.</summary>
public sealed class ChainPopBuilder : Trait
{
    private const float PopSeconds = 0.2f;
    private const float Bounce = 0.95f;

    private readonly List<(Thing Thing, Vector2 Scale)> _items = [];

    /// <summary>Direction from the first row to the last.</summary>
    public enum Y_DIRECTION { UP, DOWN }

    public Y_DIRECTION Direction { get; init; } = Y_DIRECTION.DOWN;

    public float DelaySecOnStart { get; init; }

    /// <summary>Delay between two rows.</summary>
    public float PopIntervalSec { get; init; } = 0.03f;

    /// <summary>Names of items that are not animated.</summary>
    public IReadOnlyList<string> IgnoreList { get; init; } = [];

    protected override void OnCreated() => Collect();

    protected override void OnEnabled() => AnimateChainPop().Forget();

    private void Collect()
    {
        var items = Thing.FindAllBelow<UIItem>(hiddenToo: true).Select(item => item.Thing).Distinct().Where(item => !IgnoreList.Contains(item.Name));
        var sign = Direction == Y_DIRECTION.UP ? 1 : -1;
        _items.AddRange(items.OrderBy(item => sign * item.WorldPosition.Y).Select(item => (item, item.Scale)));
    }

    private async Task AnimateChainPop()
    {
        World.Motions.Complete(Thing.Name);
        if (_items.Count == 0)
        {
            await Wait.Seconds(0.01f);
            Collect();
        }
        var chain = new Sequence();
        var row = -1;
        for (var i = 0; i < _items.Count; i++)
        {
            var (item, normalScale) = _items[i];
            if (i == 0 || item.WorldPosition.Y != _items[i - 1].Thing.WorldPosition.Y) row++;
            var start = DelaySecOnStart + PopIntervalSec * row;
            _ = chain.CallAt(start, () => item.Active = true);
            _ = chain.At(start + PopSeconds, item.ScaleTo(normalScale, PopSeconds).From(normalScale * Bounce).With(Ease.InOutBack));
            // Must be the last of the two motions: From sets the scale at once, and the item has to start at 0.
            _ = chain.At(start, item.ScaleTo(normalScale, PopSeconds).From(Vector2.Zero).With(Ease.InQuad));
        }
        _ = chain.Tagged(Thing.Name);
    }
}
