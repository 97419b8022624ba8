/*
 * Serves the nerve rows of the topic: the panel takes the whole list, while the model view asks
 * for one nerve's part names by btnsId. It reads the same table as CranialNerveDefined under a
 * parsed name of its own.
 */
namespace Kelto.Module;

/// <summary>The nerves for the scenes of the topic; the list stays the same object through every reading.</summary>
public sealed class CraniaNerveV2Defined : ListDefined<CranialNerveDefiniton>
{
    private const string Table = "CranialNerve";

    internal override IReadOnlyCollection<string> ReadTables => [Table];

    protected override string ParsedName => Table + "V2";

    protected override bool FollowsLanguage => true;

    public static CraniaNerveV2Defined GetInstance() => Loaded<CraniaNerveV2Defined>();

    /// <summary>
    /// Hands out the list itself, so a caller that changes it changes it for everyone.
    /// </summary>
    public List<CranialNerveDefiniton> GetData() => list;

    public List<string>? GetNerveRootUrlsByBtnsId(string id) => Find(id)?.nerveroots;

    public List<string>? GetLuJingUrlsByBtnsId(string id) => Find(id)?.strLuJing;

    public List<string>? GetFenBuUrlsByBtnsId(string id) => Find(id)?.strFenBu;

    public List<string>? GetXianWeiUrlsByBtnsId(string id) => Find(id)?.strXianWeiModels;

    protected override void Load() => Init(Table);

    private CranialNerveDefiniton? Find(string id) => list.Find(nerve => nerve.btnsId == id);
}
