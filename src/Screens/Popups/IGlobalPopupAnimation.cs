namespace VelModule.Lynxwood;

/// <summary>Can move any popup in and out, in place of the popup's own animation.</summary>
public interface IGlobalPopupAnimation : IPopupAnimation
{
    bool CanAnimateIn(string popupName);

    bool CanAnimateOut(string popupName);
}
