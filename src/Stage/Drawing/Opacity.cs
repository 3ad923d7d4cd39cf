namespace Coppermere.Stage;

/// <summary>Fades everything that this thing and its children draw.</summary>
public sealed class Opacity(float value = 1) : Trait
{
    public float Value { get; set; } = value;

    /// <summary><see cref="Value"/> multiplied by the opacity of all parents.</summary>
    public float Total => Value * (ParentOpacity?.Total ?? 1);

    internal Opacity? ParentOpacity { get; set; }
}
