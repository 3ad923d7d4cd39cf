namespace VelModule.Lynxwood;

/// <summary>Animation that can replace the animations of any popup.</summary>
public interface IGlobalPopupAnimation : IPopupAnimation
{
    bool CanAnimateIn(string popupName);

    bool CanAnimateOut(string popupName);
}
