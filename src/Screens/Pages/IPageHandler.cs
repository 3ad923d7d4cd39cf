using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>A page, as whoever changes pages sees it.</summary>
public interface IPageHandler : IHandler, IEscapeListener
{
    void Show();

    void Hide();

    string GetName();
}
