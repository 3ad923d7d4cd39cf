using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Changes the safe area, the part of the screen where everything can be seen and reached.</summary>
public abstract class AbstractSafeAreaExtension : Trait
{
    /// <summary>Returns true if the safe area must be calculated again, for example because the window has a new size.</summary>
    public abstract bool NeedUpdate();

    public virtual void ChangeSafeAreaInPixel(ref Rect area) { }

    /// <param name="area">Relative to the size of the screen, from 0 to 1.</param>
    public virtual void ChangeSafeAreaInRatio(ref Rect area) { }
}
