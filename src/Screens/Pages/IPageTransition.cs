namespace VelModule.Lynxwood;

/// <summary>Covers the screen while the old page leaves and uncovers the new one.</summary>
public interface IPageTransition
{
    Task TransitionOut(PageHandler page);

    Task TransitionIn(PageHandler page);
}
