namespace Dovudaz;

/// <summary>What a hit did to one entity.</summary>
/// <param name="Changed">The hit had an effect: missions, score and view hear of it.</param>
/// <param name="Destroyed">The entity has to go.</param>
/// <param name="PreventHit">The entity shields what lies beneath it.</param>
public readonly record struct HitResult(bool Changed, bool Destroyed, bool PreventHit)
{
    public static readonly HitResult NONE;
    public static readonly HitResult PREVENT = new(false, false, true);

    public override string ToString() => $"Changed {Changed} | Destroyed {Destroyed} | PreventHit {PreventHit}";
}
