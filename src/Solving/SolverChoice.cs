namespace Dovudaz;

/// <summary>A move that a solver can make.</summary>
/// <param name="inputs">The indexes of the tiles to touch, which are the same on every copy of the board.</param>
/// <param name="score">How good it seems.</param>
/// <param name="controller">The board after the move, as far as the score strategy has worked it out.</param>
public sealed class SolverChoice(int[] inputs, int score, PlayGameController controller)
{
    public int[] Inputs => inputs;

    public int Score { get; set; } = score;

    public PlayGameController Controller { get; set; } = controller;

    /// <summary>The choices as the log shows them.</summary>
    public string GetInputIndexString() => string.Concat(inputs.Select((index, place) => $"Tile({place + 1}):({index})"));
}
