/*
 * Runs the shared check of AccountTests on the login class of each edition, together with the
 * request line expected for its login by code; an edition not named in the switch gets
 * CorvalisLoginImpl.
 */
namespace Kelto.Module.Tests;

public sealed class EditionLoginTests
{
    [Theory]
    [InlineData("Tarvonic", "GET /ultimate/app/member/codeLoginForUltimate")]
    [InlineData("PewaInland", "GET /v1/app/member/codeLogin")]
    [InlineData("Corvalis", "GET /v1/app/member/codeLogin")]
    public void Each_edition_has_its_own_server(string edition, string codeLogin) => AccountTests.Has_its_own_server(
        edition switch
        {
            "Tarvonic" => new TarvonicLoginImpl(),
            "PewaInland" => new PewaInlandLoginImpl(),
            _ => new CorvalisLoginImpl(),
        },
        codeLogin);
}
