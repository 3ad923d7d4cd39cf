namespace VelModule.Lynxwood;

/// <summary>Animation between pages: covers the old page, then uncovers the new one.</summary>
public interface IPageTransition
{
    Task TransitionOut(PageHandler page);

    Task TransitionIn(PageHandler page);
}
