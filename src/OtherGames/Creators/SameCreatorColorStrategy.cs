namespace Dovudaz;

/// <summary>
/// Color strategy in which creators repeat their last color more often, up to a maximum number of times in a row. Each cascade
/// reduces this effect. Belongs to one session; copies of that session neither use nor change the stored colors.
/// </summary>
public class SameCreatorColorStrategy : CascadingCreatorColorStrategy, IPlayGameStartNewTurnEvent, IPlayGameCascadeEvent
{
    private readonly IPlayGameController _session;
    private readonly int _maxRepeatCount;
    private readonly float _maxMultiplier;
    private readonly float _decreaseRate;
    private readonly Dictionary<Tile, (ColorIndex Color, int Repeats)> _previous = [];

    public SameCreatorColorStrategy(IPlayGameController controller, int maxRepeatCount, float multiplier, float decreaseRate)
    {
        _session = controller;
        _maxRepeatCount = maxRepeatCount;
        _maxMultiplier = multiplier;
        _decreaseRate = decreaseRate;
        controller.SubjectManager.SubscribeSubjects(this);
    }

    /// <summary>Factor for the weight of a creator's last color in the random choice. 0 until the first turn begins.</summary>
    public float Multiplier { get; private set; }

    public void OnStartNewTurn(IPlayGameController controller) => Multiplier = Math.Max(_maxMultiplier, 1);

    public void OnCascade(int count) => Multiplier = Math.Max(Multiplier - _decreaseRate, 1);

    public void ResetPreviousColorInfos() => _previous.Clear();

    public override ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile)
    {
        var color = base.CalculateRandomColor(controller, parentTile, dropToTile);
        if (controller != _session) return color;

        var repeats = _previous.TryGetValue(parentTile, out var previous) && previous.Color == color ? previous.Repeats + 1 : 1;
        if (repeats > 1 && repeats >= _maxRepeatCount) _previous.Remove(parentTile);
        else _previous[parentTile] = (color, repeats);
        return color;
    }

    protected override int ModifyCalculatedProbability(int calculatedProbability, ColorIndex color, Tile parentTile) =>
        !_session.IsLockCascade() && _previous.TryGetValue(parentTile, out var previous) && previous.Color == color
            ? (int)(Multiplier * calculatedProbability)
            : calculatedProbability;
}
