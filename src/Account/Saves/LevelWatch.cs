namespace VovUzorudid.Mirrorleaf;

/// <summary>Has the records of levels sent when they change.</summary>
internal sealed class LevelWatch : ILevelListener
{
    public void OnLevelEnded(LevelResult result)
    {
        if (result.EndReason != GameEndReason.CANCEL) Upload(result.Level); // who leaves changes no record
    }

    public void OnLevelRated(LevelResult result, int before) => Upload(result.Level);

    public void OnLevelRestored(int level) => Upload(level);

    private static void Upload(int level)
    {
        MirrorleafHelper.UploadClientData(ULDL.Kind, ULDL.IndexOf(level));
        MirrorleafHelper.UploadClientData(UGD.Kind);
    }
}
