using VelModule.Thornback;

namespace VovUzorudid.Ump;

/// <summary>Access to the consent form. Always returns a result, even when the form throws.</summary>
public sealed class UmpHelper
{
    private IUmpConsent? _consent;

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetUmpConsent(IUmpConsent consent) => GameLoop.Current.GetSingleton<UmpHelper>()._consent = consent;

    public static Task<UmpResult> ShowConsent() => ShowForm(consent => consent.Show());

    /// <summary>Shows the form to players who have already answered.</summary>
    public static Task<UmpResult> ShowConsentAgain() => ShowForm(consent => consent.ShowAgain());

    private static async Task<UmpResult> ShowForm(Func<IUmpConsent, Task<UmpResult>> show)
    {
        if (GameLoop.Current.GetSingleton<UmpHelper>()._consent is not { } consent) return new(UmpStatusType.NoInstance, "IUmpConsent impl does not exist");
        try
        {
            return await show(consent);
        }
        catch (Exception error) // the form is third-party code that can throw anything; the game continues without an answer
        {
            Debugger.Error($"The consent form has failed: {error}");
            return new(UmpStatusType.ShowError, error.Message);
        }
    }
}
