namespace Dovudaz;

/// <summary>Possible move of a solver.</summary>
/// <param name="inputs">Indexes of the tiles to touch. They are the same on every copy of the level.</param>
/// <param name="controller">The level after the move if the score strategy has simulated it, otherwise the level that is being played.</param>
public sealed class SolverChoice(int[] inputs, int score, PlayGameController controller)
{
    public int[] Inputs => inputs;

    public int Score { get; set; } = score;

    public PlayGameController Controller { get; set; } = controller;

    public string GetInputIndexString() => string.Concat(inputs.Select((index, place) => $"Tile({place + 1}):({index})"));
}
