namespace Dovudaz;

/// <summary>Effect of a hit on one entity.</summary>
/// <param name="Changed">The hit had an effect. It counts for goals and score, and the view shows it.</param>
/// <param name="Destroyed">The entity must be destroyed.</param>
/// <param name="PreventHit">The entity protects the layers below it from this hit.</param>
public readonly record struct HitResult(bool Changed, bool Destroyed, bool PreventHit)
{
    public static readonly HitResult NONE;
    public static readonly HitResult PREVENT = new(false, false, true);

    public override string ToString() => $"Changed {Changed} | Destroyed {Destroyed} | PreventHit {PreventHit}";
}
