namespace Dovudaz.View;

public interface ILevelEditorPopup
{
    /// <summary>Closes the popup at once.</summary>
    void ClosePopup();
}
