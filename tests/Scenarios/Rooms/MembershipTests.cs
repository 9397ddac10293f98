namespace Velmor.Scenarios.Rooms;

public class MembershipTests
{
    [Fact]
    public void Smoke()
    {
        using var party = new Party(2).InRoom();
        party.Step(60);
        Assert.Fail(party[0].Client.StateText() + "\n" + party[1].Client.StateText());
    }
}
