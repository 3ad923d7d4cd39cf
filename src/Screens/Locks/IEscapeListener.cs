namespace VelModule.Core;

public interface IEscapeListener
{
    /// <summary>The back key was pressed while nothing lies above this one.</summary>
    void OnEscape();
}
