using System.Security.Cryptography;

namespace Kelto.StandIn;

/// <summary>All accounts and guests, with the tokens of their sessions.</summary>
internal sealed class Members
{
    private const int KeptTokens = 8;
    private readonly Kept<State> kept;
    private Func<IEnumerable<Member>> samples = () => [];

    public Members(Drawer drawer) => kept = drawer.Keep("members", () => new State { all = [.. samples()] });

    public sealed class State
    {
        public int lastId = 10_000;
        public List<Member> all = [];
    }

    /// <summary>Accounts that are always there, also in a folder kept by an earlier program.</summary>
    public void Know(Func<IEnumerable<Member>> accounts)
    {
        samples = accounts;
        Member[] missing = [.. accounts().Where(sample => Find(known => known.mbId == sample.mbId) is null)];
        if (missing.Length > 0)
        {
            kept.Change(state =>
            {
                state.all.AddRange(missing);
                return true;
            });
        }
    }

    public Member? OfToken(string token) =>
        token.Length == 0 ? null : Find(member => member.tokens.Contains(token));

    /// <summary>By telephone or e-mail address.</summary>
    public Member? OfAccount(string account) =>
        account.Length == 0 ? null : Find(member => !member.IsGuest && member.mbTell == account);

    public Member? OfUnion(string unionid) => unionid.Length == 0 ? null : Find(member => member.unionid == unionid);

    public Member Add(Action<Member> fill) => kept.Change(state =>
    {
        var member = new Member { mbId = ++state.lastId };
        fill(member);
        state.all.Add(member);
        return member;
    });

    public void Change(Member member, Action<Member> change) => kept.Change(_ =>
    {
        change(member);
        return true;
    });

    public void Remove(Member member) => kept.Change(state => state.all.Remove(member));

    /// <summary>Starts a session and answers as every login does.</summary>
    public object Login(Member member)
    {
        string token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Change(member, known =>
        {
            known.tokens.Add(token);
            known.tokens.RemoveRange(0, Math.Max(known.tokens.Count - KeptTokens, 0));
        });
        return new { token, member = member.Shown, member.mbId };
    }

    private Member? Find(Func<Member, bool> fits) => kept.Look(state => state.all.FirstOrDefault(fits));
}
