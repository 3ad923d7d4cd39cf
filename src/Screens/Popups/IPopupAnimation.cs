namespace VelModule.Lynxwood;

/// <summary>Opening and closing animation of a popup. Attached to the popup's own <see cref="Thing"/>.</summary>
public interface IPopupAnimation
{
    Task AnimationIn();

    Task AnimationOut();
}
