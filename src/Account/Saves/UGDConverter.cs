using HeartSystem;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>All that the player has besides the records of his levels.</summary>
internal sealed class UGDConverter : DataConverterBase
{
    // The level comes first: much of the rest depends on it.
    private static readonly (Action<UGD> Save, Action<UGD> Load)[] Owners =
    [
        (PlayerInfo.SaveData, PlayerInfo.LoadData),
        (Marks.SaveData, Marks.LoadData),
        (RewardVideo.SaveData, RewardVideo.LoadData),
        (_ => { }, EpisodeClearManager.LoadData),
        (_ => { }, Gift.LoadData),
        (Wallet.SaveData, Wallet.LoadData),
        (HeartManager.SaveData, HeartManager.LoadData),
        (data => ForEachEvent(one => one.SaveData(data)), data => ForEachEvent(one => one.LoadData(data))),
        (MailBox.SaveData, MailBox.LoadData),
        (Tallyman.SaveData, Tallyman.LoadData),
        (SeasonShelf.SaveData, SeasonShelf.LoadData),
    ];

    public override string Key => UGD.Kind;

    public override DataObjectBase LoadFromClient(int index)
    {
        var data = new UGD { lst = DateTimeWrapper.Now };
        foreach (var (save, _) in Owners) save(data);
        return data;
    }

    public override DataObjectBase LoadFromJsonStr(string jsonStr, int index) => UGD.Read(jsonStr);

    public override void SaveToClient(DataObjectBase dataObject)
    {
        var data = (UGD)dataObject;
        data.ComeToday();
        EventController.Exchange(() => Array.ForEach(Owners, owner => owner.Load(data)));
    }

    private static void ForEachEvent(Action<EventController> call)
    {
        foreach (var one in EventController.ManagedEvents) call(one);
    }
}
