using System.Security.Cryptography;
using System.Text;

namespace Kelto.StandIn;

/// <summary>An account or a guest. The names of the first members are those of the API.</summary>
internal sealed class Member
{
    public int mbId;
    public string mbName = "";
    public string mbHeadUrl = "";
    public string mbSex = "保密";
    public string mbTell = "";
    public string mbIdentity = "";
    public string identityTitle = "";
    public string isYouke = "no";
    public string unionid = "";

    /// <summary>Where a guest works; none in records of an earlier program.</summary>
    public string? device;

    /// <summary>Who this member was before signing in.</summary>
    public HashSet<int> guests = [];
    public string secret = "";
    public List<string> tokens = [];

    public bool IsGuest => isYouke == "yes";

    /// <summary>What others may see of it.</summary>
    public object Shown => new { mbId, mbName, mbHeadUrl = Sample.Address(mbHeadUrl), mbSex, mbTell, mbIdentity, identityTitle, isYouke };

    public void SetPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        secret = $"{Convert.ToHexString(salt)}:{Convert.ToHexString(Mix(password, salt))}";
    }

    public bool HasPassword(string password) =>
        secret.Split(':') is [var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(Mix(password, Convert.FromHexString(salt)), Convert.FromHexString(hash));

    private static byte[] Mix(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, 50_000, HashAlgorithmName.SHA256, 32);
}
