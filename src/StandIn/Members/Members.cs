using System.Security.Cryptography;

namespace Kelto.StandIn;

/// <summary>All accounts and guests, with the tokens of their sessions.</summary>
internal sealed class Members
{
    private const int KeptTokens = 8;
    private readonly Drawer drawer;
    private readonly Kept<State> kept;
    private Func<IEnumerable<Member>> samples = () => [];

    public Members(Drawer drawer)
    {
        this.drawer = drawer;
        kept = drawer.KeepForAll("members", () => new State { all = [.. samples()] });
    }

    public sealed class State
    {
        public int lastId = 10_000;
        public List<Member> all = [];

        /// <summary>
        /// Guests who have signed in to an account, by its session. Until that is used its answer may be lost, and they go on
        /// with all that they have made.
        /// </summary>
        public Dictionary<string, int> leaving = [];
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

    /// <summary>
    /// The first use of an account brings what a guest has made, in all stores: ask before entering one of them, or two
    /// requests wait for each other for ever.
    /// </summary>
    public Member? OfToken(string token)
    {
        Member? member = token.Length == 0 ? null : Find(member => member.tokens.Contains(token));
        if (member is not null && kept.Look(state => state.leaving.GetValueOrDefault(token)) is > 0 and int guest)
        {
            drawer.Give(guest, member.mbId); // first, so that a second request at the same time waits for it, and a crash loses nothing
            kept.Change(state => TakeOver(state, guest, member));
        }

        return member;
    }

    /// <summary>By telephone or e-mail address.</summary>
    public Member? OfAccount(string account) =>
        account.Length == 0 ? null : Find(member => !member.IsGuest && member.mbTell == account);

    public Member? OfUnion(string unionid) => unionid.Length == 0 ? null : Find(member => member.unionid == unionid);

    /// <summary>A guest who comes back with a living session stays the same guest. One device has one guest at a time.</summary>
    public object EnterAsGuest(Ask ask)
    {
        Member? known = OfToken(ask.Token);
        string device = DeviceOf(ask);
        return Login(kept.Change(state =>
        {
            Member guest = known is { IsGuest: true } ? known : Add(state);
            (guest.isYouke, guest.mbName) = ("yes", "游客");
            state.all.FindAll(other => (other.device ?? device) == device).ForEach(static other => other.device = "");
            guest.device = device;
            return guest;
        }));
    }

    /// <summary>
    /// Somebody signs in or up, and whoever has used this device as a guest goes on with what they have made: a new account
    /// is the guest's own record, and a known one takes over what it has none of.
    /// </summary>
    /// <param name="account">None for a new one.</param>
    /// <param name="fill">Says whose the new one is.</param>
    public object Enter(Ask ask, Member? account, Action<Member> fill)
    {
        Member? guest = OfToken(ask.Token) is { IsGuest: true } known ? known
            : DeviceOf(ask) is { Length: > 0 } device ? kept.Change(state => GuestOn(state, device)) : null;
        return Login(
            kept.Change(state =>
            {
                if (account is null)
                {
                    account = guest ?? Add(state);
                    (account.isYouke, account.device) = ("no", "");
                    state.all.ForEach(other => other.guests.Remove(account.mbId));
                    ForgetLogins(state, account.mbId);
                    fill(account);
                }

                return account;
            }),
            account == guest ? null : guest);
    }

    public void Change(Member member, Action<Member> change) => kept.Change(_ =>
    {
        change(member);
        return true;
    });

    /// <summary>Removes an account with all that was made in it, also before its member signed in.</summary>
    public void Remove(Sample sample, Member member)
    {
        int[] ids = [member.mbId, .. member.guests];
        kept.Change(state => state.all.RemoveAll(known => ids.Contains(known.mbId)));
        foreach (int id in ids)
        {
            drawer.Forget(id);
            UploadEndpoints.Forget(sample, id);
        }
    }

    private static bool TakeOver(State state, int guest, Member account)
    {
        account.guests.Add(guest);
        state.all.Find(member => member.mbId == guest)?.device = "";
        return ForgetLogins(state, guest);
    }

    /// <summary>Sessions that this guest has begun and never used take nothing from them any more.</summary>
    private static bool ForgetLogins(State state, int guest)
    {
        foreach (string token in state.leaving.Keys.Where(token => state.leaving[token] == guest).ToArray())
        {
            state.leaving.Remove(token);
        }

        return true;
    }

    /// <summary>Before guests were known by their device there was only one, and the last guest was there.</summary>
    private static Member? GuestOn(State state, string device)
    {
        Member? guest = state.all.FindLast(member => member.IsGuest && (member.device ?? device) == device);
        state.all.ForEach(static member => member.device ??= "");
        guest?.device = device;
        return guest;
    }

    private static Member Add(State state)
    {
        var member = new Member { mbId = ++state.lastId };
        state.all.Add(member);
        return member;
    }

    /// <summary>Before the user has agreed, all devices have the same name.</summary>
    private static string DeviceOf(Ask ask) => ask["deviceId"].Trim('0', '-').Length > 0 ? ask["deviceId"] : "";

    /// <summary>Starts a session and answers as every login does.</summary>
    private object Login(Member member, Member? leaving = null)
    {
        string token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        kept.Change(state =>
        {
            member.tokens.Add(token);
            member.tokens.RemoveRange(0, Math.Max(member.tokens.Count - KeptTokens, 0));
            return leaving is null || state.leaving.TryAdd(token, leaving.mbId);
        });
        return new { token, member = member.Shown, member.mbId };
    }

    private Member? Find(Func<Member, bool> fits) => kept.Look(state => state.all.FirstOrDefault(fits));
}
