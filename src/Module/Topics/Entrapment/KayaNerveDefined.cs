/*
 * Filters the loaded nerves by the number of the content they belong to; a number without nerves
 * gives an empty list.
 */
namespace Kelto.Module;

/// <summary>The nerves that can be trapped.</summary>
public sealed class KayaNerveDefined : ListDefined<kevr_kaya_nerve_v2>
{
    protected override string ParsedName => "kevr_kaya_nerve";

    public static KayaNerveDefined GetInstance() => Loaded<KayaNerveDefined>();

    public List<kevr_kaya_nerve_v2> GetNerveListByNoun(string nounNo) => list.FindAll(nerve => nerve.noun_no == nounNo);
}
