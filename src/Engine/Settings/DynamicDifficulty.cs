namespace Dovudaz;

/// <summary>How hard a level is played; the colours of new pieces depend on it.</summary>
public readonly record struct DynamicDifficulty(int Value)
{
    public const int MIN = 1;
    public const int CENTER = 2;
    public const int MAX = 3;

    public static readonly DynamicDifficulty EASY = new(1);
    public static readonly DynamicDifficulty NORMAL = new(2);
    public static readonly DynamicDifficulty HARD = new(3);

    /// <summary>The nearest difficulty that there is.</summary>
    public static DynamicDifficulty From(int value) => new(Math.Clamp(value, MIN, MAX));

    public override string ToString() => $"[DynamicDifficulty: {Value}]";
}
