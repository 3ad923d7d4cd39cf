namespace Dovudaz;

/// <summary>How hard a level is played; the colours of new pieces depend on it.</summary>
public readonly record struct DynamicDifficulty(int Value)
{
    public static readonly DynamicDifficulty EASY = new(1);
    public static readonly DynamicDifficulty NORMAL = new(2);
    public static readonly DynamicDifficulty HARD = new(3);

    public override string ToString() => $"[DynamicDifficulty: {Value}]";
}
