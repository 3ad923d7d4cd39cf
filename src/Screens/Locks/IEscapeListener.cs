namespace VelModule.Core;

public interface IEscapeListener
{
    /// <summary>Called for the back key while this is the top listener.</summary>
    void OnEscape();
}
