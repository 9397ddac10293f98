/*
 * Checks that error codes get names and descriptions, and that a formatter for an enum adds names
 * for a game's own codes.
 */
using Velmor.Net.Client.Core;

namespace Velmor.Net.Tests.Client;

public class ErrorCodeTests
{
    [Fact]
    public void A_failure_has_a_name_and_a_game_can_name_its_own()
    {
        Assert.Equal("Error: 5010 RoomErrorCode.NoRoomsAvailable", new ErrorCodeException(5010).Message);
        Assert.Equal("The room is full of members", ErrorCode.GetErrorDescription(5003));
        // Asked before the formatter is added, as the code has a name afterwards.
        Assert.Null(ErrorCode.GetErrorCodeName(90_001));
        ErrorCode.AddFormatter(new ErrorFormatter<OvenErrorCode>());
        Assert.Equal("OvenErrorCode.TooHot", ErrorCode.GetErrorCodeName(90_001));
    }

    enum OvenErrorCode
    {
        TooHot = 90_001,
    }
}
