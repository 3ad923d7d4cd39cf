namespace VelModule.Lynxwood;

/// <summary>Stands on a popup's own thing and moves it in and out.</summary>
public interface IPopupAnimation
{
    Task AnimationIn();

    Task AnimationOut();
}
