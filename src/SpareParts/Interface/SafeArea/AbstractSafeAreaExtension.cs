using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Takes something away from the part of the screen on which all can be seen and reached, or gives something back.</summary>
public abstract class AbstractSafeAreaExtension : Trait
{
    /// <summary>Whether it would give another answer than last time.</summary>
    public abstract bool NeedUpdate();

    public virtual void ChangeSafeAreaInPixel(ref Rect area) { }

    /// <param name="area">In shares of the screen.</param>
    public virtual void ChangeSafeAreaInRatio(ref Rect area) { }
}
